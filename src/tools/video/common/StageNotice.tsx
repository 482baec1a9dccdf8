import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';

interface StageNoticeProps {
  text: string;
  /** A smaller line below the text. */
  hint?: string;
  /** Shows a spinner above the text. */
  isBusy?: boolean;
  picture?: ReactNode;
  /** Buttons. Without them, touches pass through to the player. */
  children?: ReactNode;
}

/** A message that covers the stage, e.g. while loading or after an error. */
export const StageNotice = ({ text, hint, isBusy, picture, children }: StageNoticeProps) => (
  <View
    pointerEvents={children || isBusy ? 'auto' : 'none'}
    style={[controlStyles.centered, styles.layer]}
  >
    {isBusy ? <ActivityIndicator size="large" color={colors.white} /> : picture}
    <Text text={text} size="15" weight="500" style={styles.text} />
    {!!hint && <Text text={hint} size="13" style={styles.hint} />}
    {children}
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, gap: spacing.$10, backgroundColor: colors.scrim },
  text: { color: colors.white },
  hint: { color: colors.palette.neutral500 },
});
