import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { controlStyles } from './look';

export interface InfoItem {
  label: string;
  /** Items without a value are omitted. */
  value: string | number | undefined;
  highlighted?: boolean;
}

interface InfoRowProps {
  items: readonly InfoItem[];
  /** Draws thin lines between the items. */
  divided?: boolean;
  /** Puts each value above its label. */
  valueFirst?: boolean;
}

/** Labelled values side by side. */
export function InfoRow({ items, divided, valueFirst }: InfoRowProps) {
  const { fontScale } = useWindowDimensions();
  const known = items.filter(({ value }) => value !== undefined);
  // Room for a short value beside a long one.
  const minWidth = `${known.length > 2 ? 20 : 20 * fontScale}%` as const;
  if (!known.length) return null;
  return (
    <View style={$styles.row}>
      {known.map(({ label, value, highlighted }, index) => (
        <View
          key={label}
          style={[
            styles.item,
            { minWidth },
            valueFirst && styles.reversed,
            divided && index > 0 && styles.line,
          ]}
        >
          <Text text={label} size="12" style={controlStyles.dim} />
          <Text
            text={value}
            size="14"
            weight="600"
            numberOfLines={1}
            style={[styles.value, highlighted && styles.highlighted]}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Equal widths, unless a long value needs more.
  item: { flexGrow: 1, flexShrink: 1, alignItems: 'center', gap: spacing.$4 },
  reversed: { flexDirection: 'column-reverse' },
  line: { borderLeftWidth: 1, borderLeftColor: colors.border },
  value: { maxWidth: '100%', paddingHorizontal: spacing.$4 },
  highlighted: { color: colors.tint },
});
