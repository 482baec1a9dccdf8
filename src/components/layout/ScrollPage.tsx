import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '@/theme';
import { BackButton } from '../buttons/BackButton';
import { Header } from './Header';
import { Screen } from './Screen';

export interface ScrollPageProps {
  title?: string;
  /** Replaces the default back button. */
  backButton?: ReactNode;
  headerAction?: ReactNode;
  /** Fixed at the bottom; has to apply the safe area inset itself. */
  footer?: ReactNode;
  children?: ReactNode;
}

/** A screen with a header and a scrolling column of cards. */
export function ScrollPage({ title, backButton, headerAction, footer, children }: ScrollPageProps) {
  const { bottom } = useSafeAreaInsets();
  const paddingBottom = footer ? spacing.$12 : bottom + spacing.$24;
  return (
    <Screen>
      <Header
        title={title}
        LeftActionComponent={backButton ?? <BackButton />}
        RightActionComponent={headerAction}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.cards, { paddingBottom }]}
      >
        {children}
      </ScrollView>
      {footer}
    </Screen>
  );
}

const styles = StyleSheet.create({
  cards: {
    flexGrow: 1,
    gap: spacing.$12,
    paddingTop: spacing.$12,
    paddingHorizontal: spacing.page,
  },
});
