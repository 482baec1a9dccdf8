import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { BackButton, Button, type ButtonProps, Header, Screen, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface PageProps {
  title: string;
  banner?: ImageSourcePropType;
  children: ReactNode;
}

/** The frame of the account's screens: a title over a scrolling column. */
export const AccountPage = ({ title, banner, children }: PageProps) => (
  <Screen safeAreaEdges={['bottom']}>
    <Header title={title} LeftActionComponent={<BackButton />} />
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.column}>
      {banner && <Image source={banner} style={styles.banner} />}
      {children}
    </ScrollView>
  </Screen>
);

/** A white card with its content in a centred column. */
export const Card = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

export const Note = ({ text, isWarning }: { text: string; isWarning?: boolean }) => (
  <Text text={text} size="13" style={[styles.note, isWarning && styles.warning]} />
);

export const WideButton = (props: ButtonProps) => (
  <Button
    type="primary-linear-gradient"
    textProps={{ weight: '600' }}
    radius={24}
    style={styles.button}
    {...props}
  />
);

const styles = StyleSheet.create({
  column: { gap: spacing.$16, padding: spacing.$16 },
  banner: { alignSelf: 'center', width: 277, height: 114 },
  card: {
    alignItems: 'center',
    gap: spacing.$16,
    paddingVertical: spacing.$24,
    paddingHorizontal: spacing.$16,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  note: { lineHeight: 20, textAlign: 'center', color: colors.textSecondary },
  warning: { color: colors.error },
  button: { alignSelf: 'stretch', height: 48 },
});
