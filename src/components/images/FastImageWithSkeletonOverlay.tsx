/*
 * Covers an image with a shimmering skeleton until loading ends. The caller's style is reduced to
 * its box properties and goes to the container, which the skeleton and the image both fill. The
 * image is mounted from the start at zero opacity, since it must load in order to report its end,
 * and that report swaps the two.
 */
import { useState } from 'react';
import {
  Image,
  type ImageResizeMode,
  type ImageStyle,
  type ImageURISource,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Skeleton } from '../indicators/Skeleton';

export interface FastImageWithSkeletonOverlayProps {
  source: ImageURISource;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
  skeletonBackgroundColor?: string;
  skeletonHighlightColor?: string;
}

/** Styles for the container. Others, such as a background, would be visible around the skeleton. */
const boxProperties = [
  'width',
  'height',
  'minWidth',
  'minHeight',
  'maxWidth',
  'maxHeight',
  'aspectRatio',
  'flex',
  'flexGrow',
  'flexShrink',
  'alignSelf',
  'margin',
  'marginTop',
  'marginBottom',
  'marginLeft',
  'marginRight',
  'marginHorizontal',
  'marginVertical',
  'position',
  'top',
  'right',
  'bottom',
  'left',
  'zIndex',
  'borderRadius',
  'transform',
];

function boxStyle(style: StyleProp<ImageStyle>): ViewStyle {
  const set = Object.entries(StyleSheet.flatten(style) ?? {}).filter(
    ([name, value]) => boxProperties.includes(name) && value !== undefined && value !== null,
  );
  // The order matters: a `position` from the caller replaces 'relative', while 'hidden' comes last
  // and can't be replaced, so the image and skeleton are clipped to the rounded corners. Unset
  // values were filtered out above, or an undefined `position` would erase the default.
  return { position: 'relative', ...Object.fromEntries(set), overflow: 'hidden' };
}

export function FastImageWithSkeletonOverlay({
  source,
  style,
  resizeMode,
  skeletonBackgroundColor = '#E8F2FF',
  skeletonHighlightColor = '#F0F7FF',
}: FastImageWithSkeletonOverlayProps) {
  // Keeps the URI instead of a flag, so a new source counts as not loaded in the very render that
  // brings it, without an effect to reset the state.
  const [loadedUri, setLoadedUri] = useState<string | null>(null);
  const uri = source.uri ?? '';
  const isLoaded = loadedUri === uri;
  // Also runs on an error, so a failed image leaves an empty box and not an endless shimmer.
  const done = () => setLoadedUri(uri);
  const box = boxStyle(style);

  return (
    <View style={box}>
      {!isLoaded && (
        <Skeleton
          height="100%"
          borderRadius={typeof box.borderRadius === 'number' ? box.borderRadius : 0}
          backgroundColor={skeletonBackgroundColor}
          highlightColor={skeletonHighlightColor}
          style={StyleSheet.absoluteFill}
        />
      )}
      <Image
        source={source}
        resizeMode={resizeMode}
        onLoadEnd={done}
        onError={done}
        style={[
          StyleSheet.absoluteFill,
          { width: '100%', height: '100%', opacity: isLoaded ? 1 : 0 },
        ]}
      />
    </View>
  );
}
