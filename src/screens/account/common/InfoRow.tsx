import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

export const InfoRows = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

export const InfoRow = (props: { title: string; value?: string; onPress?(): void }) => (
  <TouchableOpacity
    accessibilityRole={props.onPress && 'button'}
    activeOpacity={0.5}
    disabled={!props.onPress}
    style={styles.row}
    onPress={props.onPress}
  >
    <Text text={props.title} size="15" weight="500" />
    <Text text={props.value} size="14" numberOfLines={2} style={styles.value} />
    {props.onPress && <Icon icon="arrow_black" size={16} color={colors.palette.neutral500} />}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: spacing.$16, borderRadius: radius.$16, backgroundColor: colors.white },
  row: { height: 54, flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  value: { flex: 1, marginLeft: spacing.$16, textAlign: 'right', color: colors.textDim },
});
