/*
 * Lays out rows of a title and a value in one card, where a row can be pressed only if it gets a
 * handler.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { Card, Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';

export const InfoRows = ({ children }: { children: ReactNode }) => (
  <Card isFlush style={styles.card}>
    {children}
  </Card>
);

/**
 * `onPress` alone decides whether the row is a button: without it, the row has no button role,
 * ignores touches and shows no arrow. A long value wraps to two lines and is then cut, while the
 * title keeps its width.
 */
export const InfoRow = (props: { title: string; value?: string; onPress?(): void }) => (
  <TouchableOpacity
    accessibilityRole={props.onPress && 'button'}
    activeOpacity={0.5}
    disabled={!props.onPress}
    style={styles.row}
    onPress={props.onPress}
  >
    <Text text={props.title} size="15" weight="500" style={styles.title} />
    <Text text={props.value} size="14" numberOfLines={2} style={styles.value} />
    {props.onPress && <Icon icon="arrow_black" size={16} color={colors.palette.neutral500} />}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: spacing.$14 },
  row: { height: 54, flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  title: { flexShrink: 0 },
  value: {
    flex: 1,

    marginLeft: spacing.$16,
    textAlign: 'right',
    color: colors.textDim,
  },
});
