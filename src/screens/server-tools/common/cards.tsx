/*
 * Lays out a tool page in small pieces: a hint text, and a card whose heading row holds a title
 * and an optional note above whatever content the caller passes in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Text } from '@/components';
import { colors, spacing } from '@/theme';

/** Hint above the cards of a page. */
export const Hint = ({ text }: { text: string }) => (
  <Text text={text} size="13" style={styles.hint} />
);

interface CardProps {
  title: string;
  /** Shown to the right of the title. */
  note?: string;
  children: ReactNode;
}

/**
 * An empty `note` counts as none. The `!!` turns it into false, so no bare string becomes a child
 * of the View outside a Text.
 */
export const TitledCard = ({ title, note, children }: CardProps) => (
  <Card>
    <View style={styles.heading}>
      <Text text={title} size="15" weight="600" />
      {!!note && <Text text={note} size="12" style={styles.note} />}
    </View>
    {children}
  </Card>
);

const styles = StyleSheet.create({
  hint: { paddingHorizontal: spacing.$4, color: colors.textSecondary },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  note: { color: colors.textHint },
});
