import type { Ref } from 'react';
import { Text as PlainText, type TextProps as PlainTextProps, StyleSheet } from 'react-native';

const sizes = StyleSheet.create({
  '9': { fontSize: 9, lineHeight: 13 },
  '10': { fontSize: 10, lineHeight: 14 },
  '11': { fontSize: 11, lineHeight: 14 },
  '12': { fontSize: 12, lineHeight: 16 },
  '13': { fontSize: 13, lineHeight: 17 },
  '14': { fontSize: 14, lineHeight: 18 },
  '15': { fontSize: 15, lineHeight: 20 },
  '16': { fontSize: 16, lineHeight: 21 },
  '18': { fontSize: 18, lineHeight: 25 },
  '20': { fontSize: 20, lineHeight: 28 },
  '29': { fontSize: 29, lineHeight: 41 },
});

const weights = StyleSheet.create({
  '300': { fontWeight: '300' },
  '400': { fontWeight: '400' },
  '500': { fontWeight: '500' },
  '600': { fontWeight: '600' },
  '700': { fontWeight: '700' },
});

/** For a short name in a narrow place: shrinks before it is cut, so that names stay distinct. */
export const shrinkToFit = {
  numberOfLines: 1,
  adjustsFontSizeToFit: true,
  minimumFontScale: 0.6,
} as const;

export type TextSize = keyof typeof sizes;
export type TextWeight = keyof typeof weights;

export interface TextProps extends Omit<PlainTextProps, 'children'> {
  text?: string | number | null;
  /** A preset of font size and line height. An unknown name sets neither. */
  size?: TextSize | (string & {});
  weight?: TextWeight | (string & {});
  ref?: Ref<PlainText>;
}

/** The app's text component. `style` overrides the presets. */
export const Text = ({ text, size = '16', weight = '400', style, ...rest }: TextProps) => (
  <PlainText {...rest} style={[weights[weight as TextWeight], sizes[size as TextSize], style]}>
    {text}
  </PlainText>
);
