/*
 * Draws one link of the running batch with its number, a mark for its status and a matching text.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FailedMark, Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { NumberBadge } from '../input/NumberBadge';

export type ParsingStatus = 'parsing' | 'success' | 'failed';

/**
 * Has an entry for each status; a new status needs one here, or the lookup in the row fails.
 */
const looks = {
  parsing: { text: '提取中', color: colors.tint },
  success: { text: '提取成功', color: colors.success },
  failed: { text: '提取失败', color: colors.error },
};

interface Props {
  /** Counts from 1. */
  index: number;
  link: string;
  status: ParsingStatus;
}

/**
 * The list computes offsets from this height, so row index 5 starts at 180. Rows must keep exactly
 * this height for scrolling to land correctly.
 */
export const ITEM_HEIGHT = 36;

export const ParsingModalItem = ({ index, link, status }: Props) => (
  <View style={styles.row}>
    <NumberBadge number={index} />
    <Text text={link} size="12" numberOfLines={1} style={styles.link} />
    {status === 'parsing' && (
      <ActivityIndicator size="small" color={colors.tint} style={styles.spinner} />
    )}
    {status === 'success' && <Icon icon="check_green" size={14} />}
    {status === 'failed' && <FailedMark />}
    <Text text={looks[status].text} size="12" style={{ color: looks[status].color }} />
  </View>
);

/**
 * The scale shrinks only the drawing; the spinner keeps its layout size.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6, height: ITEM_HEIGHT },
  link: { flex: 1, color: colors.tint },
  spinner: { transform: [{ scale: 0.7 }] },
});
