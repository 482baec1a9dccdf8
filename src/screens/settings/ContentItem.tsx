import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, PressableIcon, Switch, Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { type IconKey, IMG_TAG_NEW } from '@/theme/pictures';

type Value =
  { value: boolean; onValueChange(isOn: boolean): void } | { value: string; onPress(): void };

type ContentItemProps = Value & {
  icon: IconKey;
  title: string;
  description?: string;
  tag?: 'new' | 'info';
  onInfoPress?(): void;
};

/** A setting with either a switch, or a text that opens the sheet with its options. */
export function ContentItem(props: ContentItemProps) {
  const { icon, title, description, tag } = props;
  const label = (
    <View style={$styles.flex1}>
      <View style={styles.heading}>
        <Icon icon={icon} size={24} />
        <Text text={title} size="15" weight="500" style={styles.title} />
        {tag === 'new' && <Image source={IMG_TAG_NEW} style={styles.tag} />}
        {tag === 'info' && (
          <PressableIcon
            icon="warning_1"
            size={16}
            hitSlop={12}
            accessibilityLabel="说明"
            onPress={props.onInfoPress}
          />
        )}
      </View>
      {description && <Text text={description} size="11" style={styles.description} />}
    </View>
  );

  if ('onValueChange' in props) {
    return (
      <View style={styles.row}>
        {label}
        <Switch
          value={props.value}
          accessibilityLabel={title}
          onValueChange={props.onValueChange}
        />
      </View>
    );
  }
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.5}
      style={styles.row}
      onPress={props.onPress}
    >
      {label}
      <View style={styles.choice}>
        <Text text={props.value} size="14" style={styles.value} />
        <Icon icon="arrow_black" size={16} color="#D4D5DA" />
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    paddingVertical: spacing.$14,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  title: { flexShrink: 1 },
  tag: { width: 30, height: 16 },
  description: { marginTop: spacing.$2, marginLeft: 30, lineHeight: 16, color: colors.textDim },
  choice: { flexDirection: 'row', alignItems: 'center' },
  value: { color: colors.textDim },
});
