import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

/**
 * Distance from the top of a line to the baseline of the export's font, as a multiple of the font
 * size. The line height is twice the font size.
 */
const BASELINE = 1.436;

interface Props {
  text: string;
  /** Points. */
  size: number;
  baseline: number;
  style?: StyleProp<TextStyle>;
}

/** A centred line of text, positioned exactly as in the export. */
export const DrawnLine = ({ text, size, baseline, style }: Props) => (
  <Text
    allowFontScaling={false}
    pointerEvents="none"
    style={[
      styles.line,
      { top: baseline - size * BASELINE, fontSize: size, lineHeight: size * 2 },
      style,
    ]}
  >
    {text}
  </Text>
);

const styles = StyleSheet.create({
  // Wider than any preview, so that the text never wraps.
  line: { position: 'absolute', left: -500, right: -500, textAlign: 'center' },
});
