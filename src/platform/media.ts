/**
 * URL of media for a view that is not React Native's own, such as a picture in an SVG. On a phone,
 * any URL works.
 */
export const mediaUrl = (uri: string): string => uri;
