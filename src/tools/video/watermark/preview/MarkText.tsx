import { StyleSheet, Text, View, type ViewProps } from 'react-native';

/** Font sizes are given for a picture 720 high. */
export const scaledFontSize = (fontSize: number, height: number): number =>
  (fontSize * height) / 720;

/** As in the export, one line is as high as the font, and its glyphs begin at its top. */
export const MarkText = ({ text, color, size }: { text: string; color: string; size: number }) => (
  <Text allowFontScaling={false} style={[styles.text, { color, fontSize: size, lineHeight: size }]}>
    {text}
  </Text>
);

/** Wider than any text, so that lines break only where the user broke them. */
export const UnboundedLine = ({ style, ...props }: ViewProps) => (
  <View {...props} style={[styles.line, style]} />
);

const styles = StyleSheet.create({
  text: {
    // The export's font where it can be had by name: Latin letters are of another width in others.
    fontFamily: 'Noto Sans CJK SC, sans-serif',
    fontWeight: '500',
    includeFontPadding: false,
    textShadowColor: 'rgba(0, 0, 0, 0.3)',
    textShadowOffset: { width: 1, height: 1 },
    textShadowRadius: 2,
  },
  line: { position: 'absolute', width: 4000, alignItems: 'flex-start' },
});
