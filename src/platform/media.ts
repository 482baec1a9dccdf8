/** The address for a view that is not React Native's own, e.g. a picture in an SVG. A phone's views take any. */
export const mediaUrl = (uri: string): string => uri;
