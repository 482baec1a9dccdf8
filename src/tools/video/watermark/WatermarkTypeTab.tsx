/*
 * Renders the bar that switches between the watermark types, with a reset button behind a divider
 * at its end. The component holds no state: the active type comes in as a prop, a press reports
 * the type of the pressed tab, and the highlight moves once the caller passes the new type back.
 * Order, labels and icons come from one constant table, so a further type needs an entry there as
 * well as in the configs.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { PressableIcon, shrinkToFit, Text } from '@/components';
import { colors, spacing } from '@/theme';
import {
  ICON_WATERMARK_FLOAT,
  ICON_WATERMARK_FULLSCREEN,
  ICON_WATERMARK_IMAGE,
  ICON_WATERMARK_TEXT,
} from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import type { WatermarkType } from './configs';

/** Two of the icons have their own colours. */
const TABS = [
  { type: 'text', label: '文字水印', icon: ICON_WATERMARK_TEXT, isTinted: true },
  { type: 'image', label: '图片水印', icon: ICON_WATERMARK_IMAGE, isTinted: false },
  { type: 'float', label: '浮动水印', icon: ICON_WATERMARK_FLOAT, isTinted: false },
  { type: 'fullscreen', label: '全屏水印', icon: ICON_WATERMARK_FULLSCREEN, isTinted: true },
] as const;

interface WatermarkTypeTabProps {
  activeType: WatermarkType;
  /**
   * Also called for a press on the tab that is already active, so the receiver has to cope with an
   * unchanged type.
   */
  onChange(type: WatermarkType): void;
  onReset(): void;
}

export const WatermarkTypeTab = ({ activeType, onChange, onReset }: WatermarkTypeTabProps) => (
  <View style={[controlStyles.row, styles.bar]}>
    {TABS.map(({ type, label, icon, isTinted }) => {
      const selected = type === activeType;
      // Shared by label, underline and the tinted icons. An untinted icon gets undefined instead,
      // so its selection shows just in the label and the underline.
      const color = selected ? colors.tint : colors.textSecondary;
      return (
        <Pressable
          key={type}
          accessibilityRole="tab"
          accessibilityState={{ selected }}
          onPress={() => onChange(type)}
          style={styles.tab}
        >
          <Image source={icon} tintColor={isTinted ? color : undefined} style={styles.icon} />
          <Text
            {...shrinkToFit}
            text={label}
            size="12"
            weight={selected ? '500' : '400'}
            style={{ color }}
          />
          <View style={[styles.underline, selected && { backgroundColor: color }]} />
        </Pressable>
      );
    })}
    <View style={styles.divider} />
    <PressableIcon
      icon="refresh_1"
      size={20}
      hitSlop={8}
      accessibilityLabel="重置"
      onPress={() => onReset()}
      containerStyle={styles.reset}
    />
  </View>
);

/**
 * An unselected underline keeps its 2 points of height without a colour, so icon and label don't
 * shift when the selection changes.
 */
const styles = StyleSheet.create({
  bar: {
    height: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  tab: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: spacing.$4,
    paddingHorizontal: spacing.$2,
  },
  icon: { width: 20, height: 20 },
  underline: { width: 20, height: 2, borderRadius: 1 },
  divider: { width: 1, height: 24, backgroundColor: colors.border },
  reset: { marginHorizontal: spacing.$16 },
});
