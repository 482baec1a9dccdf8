/*
 * Builds rows for settings from one layout: icon, title, tag and note on the left, a control on
 * the right. `SettingRow` takes that control as children; `SwitchRow` and `ChoiceRow` fill it in
 * and pass the remaining labelling props through. No row keeps a value, so the parent must pass
 * the changed one back.
 */
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { colors, radius, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { Icon } from '../Icon';
import { Text, type TextWeight } from '../Text';
import { Switch } from './Switch';

interface Labelling {
  title: string;
  /**
   * '500' if not set, for both row sizes.
   */
  weight?: TextWeight;
  titleStyle?: StyleProp<TextStyle>;
  /** Smaller text below the title. */
  note?: string;
  icon?: IconKey;
  /** Beside the title. */
  tag?: ReactNode;
  /** For a page of settings: a larger icon and title. */
  isLarge?: boolean;
  /**
   * Applied to the row's outer view after its own style, so it can change the padding or the
   * minimum height.
   */
  style?: StyleProp<ViewStyle>;
}

/** A setting: its name and, at the right end, what changes it. */
export const SettingRow = ({ children, ...row }: Labelling & { children: ReactNode }) => (
  <View style={[styles.row, row.style]}>
    <View style={styles.label}>
      {row.icon && (
        <Icon
          icon={row.icon}
          size={row.isLarge ? 24 : 20}
          containerStyle={row.isLarge && styles.besideTitle}
        />
      )}
      <View style={styles.texts}>
        <View style={styles.heading}>
          <Text
            text={row.title}
            size={row.isLarge ? '15' : '14'}
            weight={row.weight ?? '500'}
            style={[styles.title, row.isLarge && styles.large, row.titleStyle]}
          />
          {row.tag}
        </View>
        {row.note && <Text text={row.note} size="11" style={styles.dim} />}
      </View>
    </View>
    {children}
  </View>
);

interface SwitchRowProps extends Labelling {
  value: boolean;
  /**
   * Receives the new state; the switch moves only once `value` has followed.
   */
  onValueChange(isOn: boolean): void;
}

/**
 * The title doubles as the switch's accessibility label, because the switch itself has no text.
 * Only the switch reacts to a press, unlike in `ChoiceRow`, where the whole row does.
 */
export const SwitchRow = ({ value, onValueChange, ...row }: SwitchRowProps) => (
  <SettingRow {...row}>
    <Switch value={value} accessibilityLabel={row.title} onValueChange={onValueChange} />
  </SettingRow>
);

/** Shows the current value and opens a sheet to change it. */
export const ChoiceRow = ({
  value,
  onPress,
  ...row
}: Labelling & { value: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" activeOpacity={0.5} onPress={onPress}>
    <SettingRow {...row}>
      <View style={styles.choice}>
        <Text text={value} size={row.isLarge ? '14' : '13'} style={styles.dim} />
        <Icon icon="arrow_black" size={row.isLarge ? 16 : 12} color={colors.textDim} />
      </View>
    </SettingRow>
  </TouchableOpacity>
);

/**
 * Rounds its own background but does not clip its children, so a row with a background of its own
 * would cover the corners.
 */
export const SettingCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

/**
 * `label` takes all the width left by the control, which pushes the control to the right end, and
 * `title` may shrink so that a long one leaves room for the tag. The row has a minimum height
 * rather than a fixed one and grows with a note. In a large row, the 24-point icon sits at the top
 * beside a title line of the same height, so a note below does not pull it down.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radius.$12, backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$12,
    minHeight: 54,
    paddingVertical: spacing.$8,
    paddingHorizontal: spacing.$12,
  },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  besideTitle: { alignSelf: 'flex-start' },
  texts: { flex: 1, gap: spacing.$4 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  title: { flexShrink: 1 },
  large: { lineHeight: 24 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  dim: { color: colors.textDim },
});
