import type { TextProps, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native-web';
import { system } from './phone.web';

export const fontScale = system?.constants.fontScale ?? 1;

/** Applies the size of text that the user has set for the whole phone, as React Native does. */
export function scaledText({ style, allowFontScaling = true }: TextProps): TextProps['style'] {
  if (fontScale === 1 || !allowFontScaling) return style;
  const { fontSize, lineHeight }: TextStyle = StyleSheet.flatten(style) ?? {};
  return [
    style,
    fontSize !== undefined && { fontSize: fontSize * fontScale },
    lineHeight !== undefined && { lineHeight: lineHeight * fontScale },
  ];
}
