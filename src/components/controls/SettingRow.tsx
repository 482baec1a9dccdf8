import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { Button } from '../buttons/Button';
import { Text } from '../Text';
import { Switch } from './Switch';

interface RowProps {
  title: string;
  note?: string;
}

const SettingRow = ({ title, note, children }: RowProps & { children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text text={title} size="14" weight="500" />
      {note && <Text text={note} size="11" style={styles.note} />}
    </View>
    {children}
  </View>
);

interface SwitchRowProps extends RowProps {
  value: boolean;
  onChange: (isOn: boolean) => void;
}

export const SwitchRow = ({ value, onChange, ...row }: SwitchRowProps) => (
  <SettingRow {...row}>
    <Switch value={value} accessibilityLabel={row.title} onValueChange={onChange} />
  </SettingRow>
);

/** Shows the current value and opens a sheet to change it. */
export const ChoiceRow = ({
  value,
  onPress,
  ...row
}: RowProps & { value: string; onPress: () => void }) => (
  <SettingRow {...row}>
    <Button
      type="text"
      text={value}
      textProps={{ size: '13', style: styles.value }}
      rightIconProps={{ icon: 'arrow_black', size: 12, color: colors.textDim }}
      hitSlop={12}
      onPress={onPress}
    />
  </SettingRow>
);

export const SettingCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

const styles = StyleSheet.create({
  card: { borderRadius: radius.$12, backgroundColor: colors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.$12,
    minHeight: 54,
    paddingVertical: spacing.$8,
    paddingHorizontal: spacing.$12,
  },
  texts: { flex: 1, gap: spacing.$4 },
  note: { color: colors.textDim },
  value: { color: colors.textDim },
});
