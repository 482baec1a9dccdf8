/*
 * Provides the common frame of the tool screens: ToolPage draws the header and a scrolling column,
 * and Card draws a white box for use inside it. Both only arrange what they are given and keep no
 * state.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Header, Screen, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface PageProps {
  title: string;
  /** At the right of the header. */
  action?: ReactNode;
  /**
   * Tested with a double negation, so an empty hint becomes false and no bare string ends up
   * outside a Text.
   */
  hint?: string;
  children: ReactNode;
}

/** A header above a column of cards that scrolls. */
export const ToolPage = ({ title, action, hint, children }: PageProps) => (
  <Screen>
    <Header title={title} LeftActionComponent={<BackButton />} RightActionComponent={action} />
    <ScrollView
      contentContainerStyle={[styles.column, { paddingBottom: useSafeAreaInsets().bottom + 24 }]}
    >
      {!!hint && <Text text={hint} size="13" style={styles.hint} />}
      {children}
    </ScrollView>
  </Screen>
);

interface CardProps {
  title?: string;
  /** At the right of the title. */
  note?: string;
  children: ReactNode;
}

/**
 * The note belongs to the heading row, so without a title it isn't drawn either.
 */
export const Card = ({ title, note, children }: CardProps) => (
  <View style={styles.card}>
    {!!title && (
      <View style={styles.heading}>
        <Text text={title} size="15" weight="600" />
        {!!note && <Text text={note} size="12" style={styles.note} />}
      </View>
    )}
    {children}
  </View>
);

/**
 * ToolPage puts its own paddingBottom after the column style, which replaces the bottom padding: a
 * safe area inset of 34 gives 34 + 24 = 58.
 */
const styles = StyleSheet.create({
  column: { gap: spacing.$12, padding: spacing.page },
  hint: { paddingHorizontal: spacing.$4, color: colors.textSecondary },
  card: {
    gap: spacing.$12,
    padding: spacing.$12,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  note: { color: colors.textHint },
});
