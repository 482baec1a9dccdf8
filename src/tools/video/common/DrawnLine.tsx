import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

/** In a line of twice the font's size, the baseline of the export's font lies so far down. */
const BASELINE = 1.436;

interface Props {
  text: string;
  /** Points. */
  size: number;
  baseline: number;
  style?: StyleProp<TextStyle>;
}

/** A centred line of text where the export will draw it. */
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
  // Wider than any picture, so that it never wraps.
  line: { position: 'absolute', left: -500, right: -500, textAlign: 'center' },
});
