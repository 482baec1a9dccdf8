/*
 * Lays out rows with an optional icon, a label with an optional hint, and a control at the end.
 * `SwitchRow` keeps the value and its callback for the `Switch` and hands the other props to
 * `LabelledRow`. The value belongs to the parent, which has to pass the new one back after
 * `onValueChange`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, Switch, Text } from '@/components';
import { $styles, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { controlStyles } from './look';

interface Labelling {
  label: string;
  /** Smaller text below the label. */
  hint?: string;
  icon?: IconKey;
}

/** A row with a label and, at its right end, a control. */
export const LabelledRow = ({
  label,
  hint,
  icon,
  children,
}: Labelling & { children: ReactNode }) => (
  <View style={[controlStyles.row, styles.row]}>
    {icon && <Icon icon={icon} size={20} />}
    <View style={$styles.flex1}>
      <Text text={label} size="14" style={controlStyles.label} />
      {hint && <Text text={hint} size="11" style={controlStyles.dim} />}
    </View>
    {children}
  </View>
);

interface SwitchRowProps extends Labelling {
  value: boolean;
  onValueChange(value: boolean): void;
}

/**
 * The visible label is a separate text beside the switch, so the switch gets it again as its
 * accessibility label.
 */
export const SwitchRow = ({ value, onValueChange, ...row }: SwitchRowProps) => (
  <LabelledRow {...row}>
    <Switch accessibilityLabel={row.label} value={value} onValueChange={onValueChange} />
  </LabelledRow>
);

const styles = StyleSheet.create({ row: { minHeight: 44, gap: spacing.$8 } });
