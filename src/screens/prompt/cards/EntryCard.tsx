/*
 * Provides the shared frame of the cards, with an optional badge in its corner, and a helper that
 * colours a keyword within a text. The frame knows nothing of its content; callers pass it as
 * children.
 */
import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet, Text } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { IMG_PROMPT_FAVORITE_ICON } from '@/theme/pictures';

interface Props {
  hasBadge?: boolean;
  children: ReactNode;
  onPress(): void;
}

/** Card of a word or a folder. */
export const EntryCard = ({ hasBadge, children, onPress }: Props) => (
  <Pressable style={styles.card} onPress={onPress}>
    {children}
    {hasBadge && (
      <Image source={IMG_PROMPT_FAVORITE_ICON} accessibilityLabel="已收藏" style={styles.badge} />
    )}
  </Pressable>
);

/** Highlights the first occurrence of the keyword. */
export function Marked({ text = '', keyword }: { text?: string; keyword?: string }) {
  // The search is exact, including upper and lower case. For `abcabc` and `bc`, `at` is 1 and the
  // parts are `a`, the marked `bc` and `abc`. Without a match the text is returned unchanged.
  const at = keyword ? text.indexOf(keyword) : -1;
  if (!keyword || at < 0) return text;
  return (
    <>
      {text.slice(0, at)}
      <Text style={styles.mark}>{keyword}</Text>
      {text.slice(at + keyword.length)}
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    marginBottom: spacing.$10,
    padding: spacing.$14,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  badge: { position: 'absolute', top: 4, right: 10, width: 11, height: 11 },
  mark: { color: colors.tint },
});
