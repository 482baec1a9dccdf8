import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { radius, spacing } from '@/theme';
import { ACTION_HEIGHT } from './TryButton';

/** Main button of a sheet or panel. */
export const MainButton = ({ style, ...button }: ButtonProps) => (
  <Button
    type="primary-linear-gradient"
    textProps={{ size: '16', weight: '700' }}
    {...button}
    style={[styles.button, style]}
  />
);

/** The main button, with a trial button (the children) beside it. */
export const ActionRow = ({
  children,
  style,
  ...button
}: ButtonProps & { children: ReactNode }) => (
  <View style={styles.row}>
    {children}
    <MainButton {...button} style={[styles.share, style]} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$8 },
  button: { height: ACTION_HEIGHT, borderRadius: radius.$12 },
  share: { flex: 229 },
});
