/*
 * Shows the length of a text in a small chip, alone or in a footer beside the picture that marks
 * AI-generated content. Both components depend only on their props, and the footer passes its text
 * on to the chip.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_AI_TIPS } from '@/theme/pictures';

/**
 * Counts UTF-16 units, including spaces and line breaks: an empty text gives 0, and many emoji
 * count as 2 or more. A passed style overrides the chip's own.
 */
export const CharacterCount = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.chip, style]}>
    <Text text={`共${text.length}字`} size="12" style={styles.count} />
  </View>
);

/** Footer of a card with AI-generated text. */
export const GeneratedTextFooter = ({ text }: { text: string }) => (
  <View style={styles.footer}>
    <Image source={IMG_TEXT_PARSE_AI_TIPS} style={styles.tips} />
    <CharacterCount text={text} />
  </View>
);

const styles = StyleSheet.create({
  chip: {
    paddingVertical: spacing.$4,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  count: { color: colors.textDim },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: spacing.$10,
    paddingHorizontal: spacing.$14,
  },
  tips: { width: 144, height: 14 },
});
