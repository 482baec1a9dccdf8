import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Header, Screen } from '@/components';
import { $styles, spacing } from '@/theme';

interface Props {
  title: string;
  /** At the right of the header. */
  action?: ReactNode;
  children: ReactNode;
}

/** A header above a column of cards. */
export const ScrollPage = ({ title, action, children }: Props) => (
  <Screen>
    <KeyboardAvoidingView behavior="padding" style={$styles.flex1}>
      <Header title={title} LeftActionComponent={<BackButton />} RightActionComponent={action} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[
          styles.cards,
          { paddingBottom: useSafeAreaInsets().bottom + spacing.$24 },
        ]}
      >
        {children}
      </ScrollView>
    </KeyboardAvoidingView>
  </Screen>
);

const styles = StyleSheet.create({
  cards: {
    flexGrow: 1,
    gap: spacing.$12,
    paddingTop: spacing.$12,
    paddingHorizontal: spacing.page,
  },
});
