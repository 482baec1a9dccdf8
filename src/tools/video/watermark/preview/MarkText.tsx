import { StyleSheet, Text, View, type ViewProps } from 'react-native';

/** Font sizes refer to a picture with a height of 720. */
export const scaledFontSize = (fontSize: number, height: number): number =>
  (fontSize * height) / 720;

/** As in the export, a line is as high as the font size, with the glyphs at its top. */
export const MarkText = ({ text, color, size }: { text: string; color: string; size: number }) => (
  <Text allowFontScaling={false} style={[styles.text, { color, fontSize: size, lineHeight: size }]}>
    {text}
  </Text>
);

/** Wider than any text, so that lines only break where the user has entered a line break. */
export const UnboundedLine = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[styles.line, style]} />
);

const styles = StyleSheet.create({
  text: {
    // Uses the export's font if it is installed, because Latin letters have other widths in other
    // fonts.
    fontFamily: 'Noto Sans CJK SC, sans-serif',
    fontWeight: '500',
    includeFontPadding: false,
    textShadowColor: 'rgba(0, 0, 0, 0.3)',
    textShadowOffset: { width: 1, height: 1 },
    textShadowRadius: 2,
  },
  line: { position: 'absolute', width: 4000, alignItems: 'flex-start' },
});
