/*
 * Lays out a page with a header, a scrolling body and an optional footer. The footer stands
 * outside the scroll view, so it stays in place while the body moves.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Header, Screen } from '@/components';
import { spacing } from '@/theme';

interface Props {
  title?: string;
  backButton?: ReactNode;
  headerAction?: ReactNode;
  /** Stays at the bottom, and keeps clear of the phone's edge itself. */
  footer?: ReactNode;
  children?: ReactNode;
}

export function WritingPage({ title, backButton, headerAction, footer, children }: Props) {
  // Needed only without a footer: an inset of 34 then gives the body 54 below its content, against
  // 12 above a footer.
  const { bottom } = useSafeAreaInsets();
  return (
    <Screen>
      <Header
        title={title}
        LeftActionComponent={backButton ?? <BackButton />}
        RightActionComponent={headerAction}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: footer ? 12 : bottom + 20 }]}
      >
        {children}
      </ScrollView>
      {footer}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: spacing.$12, padding: spacing.$12 },
});
