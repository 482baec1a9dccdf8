/*
 * Renders a titled block of help: a sign and title in one row, then an optional paragraph and any
 * further content.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '../controls/look';

interface HelpSectionProps {
  /** Emoji before the title. */
  sign: string;
  title: string;
  /**
   * If omitted or empty, no element is rendered, so no extra gap appears before `children`.
   */
  text?: string;
  children?: ReactNode;
}

/** A topic of a help sheet. */
export const HelpSection = ({ sign, title, text, children }: HelpSectionProps) => (
  <View style={styles.gaps}>
    <View style={[controlStyles.row, styles.gaps]}>
      <Text text={sign} size="16" />
      <Text text={title} size="15" weight="600" />
    </View>
    {!!text && <Text text={text} size="13" style={styles.text} />}
    {children}
  </View>
);

const styles = StyleSheet.create({
  gaps: { gap: spacing.$8 },
  text: { lineHeight: 20, color: colors.textSecondary },
});
