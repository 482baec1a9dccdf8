import type { ReactNode } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, PressableIcon, SettingRow, SwitchRow, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { type IconKey, IMG_TAG_NEW } from '@/theme/pictures';

type Value =
  { value: boolean; onValueChange(isOn: boolean): void } | { value: string; onPress(): void };

type ContentItemProps = Value & {
  icon: IconKey;
  title: string;
  note?: string;
  tag?: ReactNode;
};

export const NewTag = () => <Image source={IMG_TAG_NEW} style={styles.tag} />;

export const InfoButton = ({ onPress }: { onPress(): void }) => (
  <PressableIcon
    icon="warning_1"
    size={16}
    hitSlop={12}
    accessibilityLabel="说明"
    onPress={onPress}
  />
);

/** A setting with either a switch, or a text that opens the sheet with its options. */
export function ContentItem(props: ContentItemProps) {
  const look = { isLarge: true, style: styles.row };
  if ('onValueChange' in props) return <SwitchRow {...look} {...props} />;
  const { value, onPress, ...row } = props;
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.5} onPress={onPress}>
      <SettingRow {...look} {...row}>
        <View style={styles.choice}>
          <Text text={value} size="14" style={styles.value} />
          <Icon icon="arrow_black" size={16} color="#D4D5DA" />
        </View>
      </SettingRow>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 0,
    gap: spacing.$10,
    paddingVertical: spacing.$14,
    paddingHorizontal: 0,
  },
  tag: { width: 30, height: 16 },
  choice: { flexDirection: 'row', alignItems: 'center' },
  value: { color: colors.textDim },
});
