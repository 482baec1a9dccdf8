/*
 * Supplies the building blocks for the help texts of the GIF tools: a list of widths with advice,
 * a two-column grid of intervals, and a highlighted formula. They hold no state. The list takes
 * its labels from `GIF_RESOLUTIONS`, so it follows the menu's options.
 */
import { StyleSheet, View } from 'react-native';
import { Grid, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { ColorDisc } from '../color/ColorDisc';
import { controlStyles } from '../controls/look';
import { GIF_RESOLUTIONS } from './resolutions';

/**
 * Matched to `GIF_RESOLUTIONS` by index, so both lists need the same order and this one at least
 * as many entries. The first entry belongs to 240 pixels and the last to 1280. A sixth width
 * without an entry here would throw while rendering.
 */
const LEVELS = [
  { color: colors.success, text: '文件最小，适合微信表情、聊天分享' },
  { color: '#14C9C9', text: '画质和体积平衡，日常分享推荐' },
  { color: colors.tint, text: '画质清晰，适合朋友圈、微博发布' },
  { color: '#5A6BFF', text: '高清画质，文件较大' },
  { color: '#7B3DFF', text: '最高画质，适合专业设计使用' },
];

/** Explains what each width is suitable for. */
export const ResolutionLevels = ({ dash = ' - ' }: { dash?: string }) =>
  GIF_RESOLUTIONS.map(({ label, description }, index) => (
    <View key={label} style={[controlStyles.row, styles.level]}>
      <ColorDisc color={LEVELS[index]!.color} size={8} />
      <View>
        <Text text={label + dash + description} size="13" weight="500" />
        <Text text={LEVELS[index]!.text} size="12" style={controlStyles.dim} />
      </View>
    </View>
  ));

/** Each item is a pair: an interval and its description. */
export const Intervals = ({ items }: { items: string[][] }) => (
  <Grid columns={2} gap={spacing.$8}>
    {items.map(([value, text]) => (
      <View key={value} style={styles.box}>
        <Text text={value} size="14" weight="600" style={styles.accent} />
        <Text text={text} size="12" style={controlStyles.dim} />
      </View>
    ))}
  </Grid>
);

/**
 * `formula` comes after `box` in the style array, so its tinted background replaces the grey one.
 */
export const Formula = ({ text }: { text: string }) => (
  <View style={[styles.box, styles.formula]}>
    <Text text={text} size="13" weight="500" style={styles.accent} />
  </View>
);

const styles = StyleSheet.create({
  level: { gap: spacing.$10 },
  box: {
    alignItems: 'center',
    padding: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
  },
  formula: { backgroundColor: colors.tintFill },
  accent: { color: colors.tint },
});
