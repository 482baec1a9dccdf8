export interface Size {
  width: number;
  height: number;
}

const parameter = (uri: string, name: 'width' | 'height') =>
  Number(new RegExp(`(?:^|[?#&;])${name}=(\\d+)`, 'i').exec(uri)?.[1] ?? 0);

/** The server writes a picture's size into its address, so that its place is right before it has loaded. */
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
  /** "credits" is the credits entry; anything else a picture. */
  item_type?: string;
  image_url?: string;
  width?: number;
  height?: number;
}

export const getTipConfigNaturalSize = ({ image_url, width, height }: TipConfig) =>
  givenSize(width, height) ?? getImageSizeFromUri(image_url);

/** What follows "#" is for the app only and would spoil the cache of a loader. */
export const stripImageUriHashFragment = (uri: string): string => String(uri).split('#', 1)[0]!;
