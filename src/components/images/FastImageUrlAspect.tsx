/*
 * Shows a remote image in a size that is settled before it loads, from the layout width and the
 * size written in the URL. The component passes its limits to `urlAspectSize` and wraps the image
 * in a button only if there is a press handler.
 */
import { Image, type ImageStyle, type StyleProp, TouchableOpacity } from 'react-native';
import { getImageSizeFromUri, type Size } from './imageSizes';

type Pressing =
  | { onPress?: undefined }
  /** The label is what a press opens, for screen readers. */
  | { onPress: (() => void) | undefined; accessibilityLabel: string };

export type FastImageUrlAspectProps = Pressing & {
  uri: string;
  layoutWidth: number;
  maxDisplayHeight?: number;
  style?: StyleProp<ImageStyle>;
};

/**
 * Height / width, the inverse of the ratios in imageSizes: a width of 300 gives a height of 135.
 */
const ratioWithoutSize = 0.45;

export function urlAspectSize(uri: string, layoutWidth: number, maxHeight = Infinity): Size {
  const width = Math.round(layoutWidth);
  const natural = getImageSizeFromUri(uri);
  if (natural) {
    // A 750 × 1334 image at 343.5 becomes 344 × 612. With a limit of 400 it is too high, so the
    // width is derived from the height instead, which gives 225 × 400.
    const height = Math.round((width / natural.width) * natural.height);
    if (height <= maxHeight) return { width, height };
    const limited = Math.round(maxHeight);
    return { width: Math.round((natural.width / natural.height) * limited), height: limited };
  }
  const height = ratioWithoutSize * layoutWidth;
  if (height <= maxHeight) return { width, height: Math.round(height) };
  return {
    width: Math.round((layoutWidth * maxHeight) / height),
    height: Math.round(maxHeight),
  };
}

export function FastImageUrlAspect(props: FastImageUrlAspectProps) {
  const { uri, layoutWidth, maxDisplayHeight, style } = props;
  const size = urlAspectSize(uri, layoutWidth, maxDisplayHeight);
  const image = <Image source={{ uri }} resizeMode="stretch" style={[size, style]} />;
  if (!props.onPress) return image;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={props.accessibilityLabel}
      activeOpacity={0.92}
      onPress={props.onPress}
    >
      {image}
    </TouchableOpacity>
  );
}
