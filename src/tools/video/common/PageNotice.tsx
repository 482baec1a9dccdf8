import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';

interface PageNoticeProps {
  text?: string;
  hint?: string;
  /** Shows a spinner above the text. */
  isBusy?: boolean;
  picture?: ReactNode;
  color?: string;
}

/** A message in place of a screen's content, e.g. while loading or after an error. */
export const PageNotice = ({
  text,
  hint,
  isBusy,
  picture,
  color = colors.text,
}: PageNoticeProps) => (
  <View style={[controlStyles.centered, styles.notice]}>
    {isBusy ? <ActivityIndicator size="large" color={colors.tint} /> : picture}
    {!!text && <Text text={text} size="16" weight="500" style={{ color }} />}
    {!!hint && <Text text={hint} size="13" style={controlStyles.dim} />}
  </View>
);

const styles = StyleSheet.create({ notice: { flex: 1, gap: spacing.$12, padding: spacing.$24 } });
