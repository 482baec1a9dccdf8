/*
 * Draws one fact about a record, with the label in a column of fixed width so that values line up
 * from row to row.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { look } from '../components/look';

/** Label with its value. Reasons are highlighted. */
export function FactRow({ label, value }: { label: string; value?: string | number }) {
  // Matches part of the label, so 驳回原因 counts too. The red style stands after the value style and
  // thereby overrides its colour.
  const isReason = label.includes('原因');
  return (
    <View style={styles.row}>
      <Text text={label} size="13" style={[look.hint, styles.label]} />
      <Text
        text={value}
        size="13"
        weight={isReason ? '500' : '400'}
        style={[styles.value, isReason && look.red]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.$8 },
  label: { flexShrink: 0, width: 62 },
  value: { flex: 1, color: colors.text },
});
