/*
 * Shared building blocks for account pages: a scrolling page with an optional banner above its
 * content, a card that centres its children, and a line of small text.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { Card, ScrollPage, Text } from '@/components';
import { colors, spacing } from '@/theme';

interface PageProps {
  title: string;
  /**
   * Drawn at a fixed 277 × 114, so an image of other proportions is cropped.
   */
  banner?: ImageSourcePropType;
  children: ReactNode;
}

export const AccountPage = ({ title, banner, children }: PageProps) => (
  <ScrollPage title={title}>
    {banner && <Image source={banner} style={styles.banner} />}
    {children}
  </ScrollPage>
);

export const CentredCard = ({ children }: { children: ReactNode }) => (
  <Card style={styles.card}>{children}</Card>
);

/**
 * The warning style comes last in the array, so its colour replaces the secondary one.
 */
export const Note = ({ text, isWarning }: { text: string; isWarning?: boolean }) => (
  <Text text={text} size="13" style={[styles.note, isWarning && styles.warning]} />
);

const styles = StyleSheet.create({
  banner: { alignSelf: 'center', width: 277, height: 114 },
  card: { alignItems: 'center', gap: spacing.$16, paddingVertical: spacing.$24 },
  note: { lineHeight: 20, textAlign: 'center', color: colors.textSecondary },
  warning: { color: colors.error },
});
