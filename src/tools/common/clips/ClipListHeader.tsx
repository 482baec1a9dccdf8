/*
 * Lays out a title, the number of items and optional extras in one line that is shared by the clip
 * lists. It is purely presentational: the caller supplies the count and decides whether a hint
 * appears.
 */
import type { ReactNode } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components';
import { colors, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_TIP } from '@/theme/pictures';
import { controlStyles } from '../controls/look';

export interface ClipListHeaderProps {
  title: string;
  /** Shown before the title. */
  icon?: ReactNode;
  count: number;
  /** The Chinese measure word for the items. */
  unit?: string;
  /** Shown after the count. */
  note?: string;
  /** Shown at the right end. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Exported because the header does not show it by itself; `ClipStrip` uses it as the default hint
 * when its tiles can be reordered and the list is not empty.
 */
export const REORDER_HINT = '长按拖动排序';

export function ClipListHeader(props: ClipListHeaderProps) {
  // A count of 3 without a `unit` reads 共3个. The caller's `style` is applied last, so it can
  // override the line's own layout.
  const { title, icon, count, unit = '个', note, hint, style } = props;
  return (
    <View style={[controlStyles.row, styles.line, style]}>
      {icon}
      <Text text={title} size="14" weight="500" />
      <Text text={`共${count}${unit}`} size="13" style={controlStyles.label} />
      {note && <Text text={note} size="12" style={controlStyles.dim} />}
      {hint && (
        <View style={[controlStyles.row, styles.hint]}>
          <Image source={IMG_VIDEO_GRID_ICON_TIP} style={styles.tip} />
          <Text text={hint} size="12" style={styles.tinted} />
        </View>
      )}
    </View>
  );
}

/**
 * The automatic left margin takes up the free width and so pushes the hint to the right end. If
 * the parts do not fit, `flexWrap` moves them to another line.
 */
const styles = StyleSheet.create({
  line: { flexWrap: 'wrap', gap: spacing.$4 },
  hint: { gap: spacing.$4, marginLeft: 'auto' },
  tip: { width: 14, height: 14 },
  tinted: { color: colors.tint },
});
