/*
 * Centres an emoji, a text and an optional smaller hint in a column.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';

/** Shown instead of the cards. */
export const EmptyNote = (props: { emoji: string; text: string; hint?: string }) => (
  <View style={styles.column}>
    <Text text={props.emoji} style={styles.emoji} />
    <Text text={props.text} size="15" style={styles.text} />
    {props.hint && <Text text={props.hint} size="13" style={styles.hint} />}
  </View>
);

/**
 * `flex: 1` makes the column fill its parent, so the note is centred vertically only where the
 * parent has spare height.
 */
const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.$8 },
  emoji: { fontSize: 56, lineHeight: 72, opacity: 0.6 },
  text: { color: colors.textSecondary },
  hint: { color: colors.textHint },
});
