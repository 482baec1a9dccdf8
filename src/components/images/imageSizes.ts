export interface Size {
  width: number;
  height: number;
}

const parameter = (uri: string, name: 'width' | 'height') =>
  Number(new RegExp(`(?:^|[?#&;])${name}=(\\d+)`, 'i').exec(uri)?.[1] ?? 0);

/**
 * Reads the size that the server adds to an image's URL, so that the layout is final before it
 * loads.
 */
export function getImageSizeFromUri(uri: unknown): Size | undefined {
  if (typeof uri !== 'string') return undefined;
  const size = { width: parameter(uri, 'width'), height: parameter(uri, 'height') };
  return size.width > 0 && size.height > 0 ? size : undefined;
}

export function getImageRatioFromUri(uri: unknown): number | undefined {
  const size = getImageSizeFromUri(uri);
  return size && size.width / size.height;
}

const isPositive = (value: unknown): value is number => typeof value === 'number' && value > 0;

const givenSize = (width: unknown, height: unknown): Size | undefined =>
  isPositive(width) && isPositive(height) ? { width, height } : undefined;

export function computeFullWidthImageHeight(options: {
  containerWidth: number;
  imageUrl?: string | null;
  widthOverride?: number | null;
  heightOverride?: number | null;
  fallbackHeight: number;
}): number {
  const { containerWidth, imageUrl, widthOverride, heightOverride, fallbackHeight } = options;
  const size = givenSize(widthOverride, heightOverride) ?? getImageSizeFromUri(imageUrl);
  return size ? (containerWidth * size.height) / size.width : fallbackHeight;
}

export interface TipConfig {
  /** "credits" shows the user's credits; all other types show an image. */
  item_type?: string;
  image_url?: string;
  width?: number;
  height?: number;
}

export const getTipConfigNaturalSize = ({ image_url, width, height }: TipConfig) =>
  givenSize(width, height) ?? getImageSizeFromUri(image_url);

/** Removes the fragment, which only the app uses and which would defeat an image cache. */
export const stripImageUriHashFragment = (uri: string): string => String(uri).split('#', 1)[0]!;
