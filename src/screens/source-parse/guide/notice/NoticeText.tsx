/*
 * Draws the text of a notice, either as a numbered row with a badge or as a plain line. Both go
 * through Words, which uses RichText if the text contains markup and Text otherwise. A plain line
 * takes its look from notice_style and can run actions on a tap.
 */
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { RichText, Text } from '@/components';
import { colors } from '@/theme';
import type { NoticeBlock } from '../../model/parseResult';
import { leaveByActions } from '../../stores/leavePreview';

/**
 * Looks for the start of an opening tag with one of these names. The word boundary lets a b tag
 * match but not a br tag, and a less-than sign followed by a space stays ordinary text.
 */
const hasTags = (text: string) => /<(color|b|size|u|i)\b/.test(text);

const Words = ({ text, style }: { text: string; style: StyleProp<TextStyle> }) =>
  hasTags(text) ? (
    <RichText text={text} textStyle={style} style={styles.words} />
  ) : (
    <Text text={text} style={[styles.words, style]} />
  );

/**
 * The keys are the values of notice_style that lookOf can find, so renaming one sends its lines to
 * body.
 */
const looks = StyleSheet.create({
  section_title: { fontSize: 15, fontWeight: '700', color: '#333333', lineHeight: 22 },
  body: { fontSize: 14, fontWeight: '500', color: colors.textMuted, lineHeight: 22 },
  muted: { fontSize: 14, fontWeight: '500', color: colors.textHint, lineHeight: 22 },
  bullet: { fontSize: 13, fontWeight: '500', color: colors.textMuted, lineHeight: 20 },
});

/**
 * The check for own keys keeps inherited names such as toString from being taken for a look.
 * Missing and unknown names give body.
 */
const lookOf = (name = '') =>
  Object.hasOwn(looks, name) ? looks[name as keyof typeof looks] : looks.body;

export const NumberedRow = ({ lineNumber, text }: { lineNumber: number; text: string }) => (
  <View style={styles.row}>
    <View style={styles.badge}>
      <Text text={lineNumber} style={styles.number} />
    </View>
    <Words text={text} style={styles.numbered} />
  </View>
);

export function PlainLine({ text = '', notice_style, dp_actions }: NoticeBlock) {
  const words = <Words text={text} style={[styles.tight, lookOf(notice_style)]} />;
  if (!dp_actions?.length) return words;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => leaveByActions(dp_actions)}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {words}
    </Pressable>
  );
}

/**
 * Text in React Native does not shrink in a row by default. With flexShrink, a long line wraps
 * beside the badge instead of running past the edge.
 */
const styles = StyleSheet.create({
  words: { flexShrink: 1 },
  tight: { includeFontPadding: false },
  row: { flexDirection: 'row', gap: 5 },
  badge: {
    width: 25,
    height: 25,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 7,
    backgroundColor: '#FFD28E',
  },
  number: { fontSize: 13.03, lineHeight: 17, fontWeight: '800', color: '#5F4C1D' },
  numbered: {
    fontSize: 14,
    fontWeight: '600',
    color: colors.textStrong,
    letterSpacing: 0.3,
    lineHeight: 22,
    // Aligns the text with the badge.
    marginTop: 1.5,
  },
  pressed: { opacity: 0.8 },
});
