/*
 * Draws a picture behind its children, within a view that takes the style and the ref.
 */
import { forwardRef, type Ref } from 'react';
import type { ImageBackgroundProps, ImageStyle } from 'react-native';
import { StyleSheet, View } from 'react-native-web';
import { Image } from './Image.web';

/**
 * The picture comes before the children and below them; `imageStyle` is applied last, so it can
 * override this.
 */
const behind: ImageStyle = { width: '100%', height: '100%', zIndex: -1 };

export const ImageBackground = forwardRef(function ImageBackground(
  { children, style, imageStyle, imageRef, ...picture }: ImageBackgroundProps,
  ref: Ref<View>,
) {
  return (
    <View ref={ref} style={style}>
      <Image {...picture} ref={imageRef} style={[StyleSheet.absoluteFill, behind, imageStyle]} />
      {children}
    </View>
  );
});
