/*
 * Shows the segments that the current split points would produce, and starts the split. What is
 * drawn comes from `points`: the count in the header, the tiles and the colour of the main button
 * all follow when a point is added or deleted. Deleting a tile removes a split point, so its
 * section merges with a neighbour instead of being dropped. Cutting and opening results are left
 * to the parent through callbacks.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { ClipBadge, ClipTile } from '../clips/ClipTile';
import { controlStyles } from '../controls/look';
import { Pill } from '../controls/Pill';
import { ToolCard } from '../controls/ToolCard';
import { formatSegmentLength } from '../format';
import { splitColors } from './look';
import { SegmentGrid } from './SegmentGrid';
import type { Segment, SplitPoints } from './SplitPoints';

interface SplitPreviewGridProps {
  points: SplitPoints;
  texts: { title: string; empty: string; tip: string; split: string; results: string };
  icon: IconKey;
  /** Number of earlier results to look at. */
  resultsCount: number;
  /**
   * May return undefined for a single segment, whose tile then shows the placeholder.
   */
  thumbnailOf?(segment: Segment): string | undefined;
  /** Shown above the name of a segment that has no thumbnail. */
  tileIcon?: ReactNode;
  /** Adds a small split button beside the title, for a card that does not fit on the screen. */
  hasShortcut?: boolean;
  /** Only called if there is something to split. */
  onSplit(): void;
  /**
   * Its button only appears when `resultsCount` is above 0.
   */
  onViewResults(): void;
}

/** Returns "分割结果", or "分割结果(2)" for several results. */
export const resultsText = (text: string, count: number): string =>
  count > 1 ? `${text}(${count})` : text;

/** Preview of the segments, with buttons to split and to open earlier results. */
export const SplitPreviewGrid = observer((props: SplitPreviewGridProps) => {
  const { points, texts, icon, resultsCount, thumbnailOf, tileIcon, hasShortcut } = props;
  // One point makes two segments, so the header shows `count + 1`. At 0 the header shows neither
  // the pill nor the shortcut.
  const count = points.items.length;
  // Shared by both split buttons. `confirm` returns false and shows a message if there are no
  // points, which stops the call to `onSplit`. The large button is therefore only greyed, not
  // disabled: a press must still reach this line to give the user that message.
  const split = () => points.confirm() && props.onSplit();
  const iconProps = { icon, size: 16, color: colors.white };
  // Common look of the two large buttons. `as const` keeps the literal types, such as 'primary',
  // which would otherwise widen to `string` when spread into the props.
  const large = { type: 'primary', iconProps, textProps: { size: '15', weight: '600' } } as const;
  return (
    <ToolCard>
      <View style={[controlStyles.row, styles.header]}>
        <Text text={texts.title} size="15" weight="600" />
        {count > 0 && <Pill text={`${count}个分割点 → 分成${count + 1}段`} />}
        {count > 0 && hasShortcut && (
          <Button
            type="primary"
            text={texts.split}
            gap={2}
            iconProps={{ ...iconProps, size: 12 }}
            textProps={{ size: '12' }}
            onPress={split}
            style={styles.shortcut}
          />
        )}
      </View>
      <SegmentGrid
        segments={points.segments}
        columns={4}
        tip={texts.tip}
        formatLength={(length) => formatSegmentLength(length).replace(' ', '')}
        empty={{ icon, title: texts.empty, text: '在时间轴上选择位置，点击添加分割点' }}
        renderTile={(segment, place, size) => {
          // Runs while `SegmentGrid` renders, not inside this observer, so an observable read only
          // here does not make the card render again. `place` starts at 0 and goes to
          // `handleDeleteSegment`, while `segment.index` starts at 1 and is for display. Segment
          // ids also follow the position: after the first of three is deleted, the remaining two
          // are `segment_1` and `segment_2`.
          const [label, thumbnailUri] = [`片段${segment.index}`, thumbnailOf?.(segment)];
          return (
            <ClipTile
              size={size}
              label={label}
              thumbnailUri={thumbnailUri}
              onDelete={() => points.handleDeleteSegment(place)}
            >
              {!thumbnailUri && (
                <View style={[controlStyles.centered, styles.placeholder]}>
                  {tileIcon}
                  <Text text={label} size="10" style={controlStyles.dim} />
                </View>
              )}
              <ClipBadge corner="bottomLeft" text={segment.index} />
            </ClipTile>
          );
        }}
      />
      <View style={styles.buttons}>
        {resultsCount > 0 && (
          <Button
            {...large}
            text={resultsText(texts.results, resultsCount)}
            onPress={() => props.onViewResults()}
            style={styles.button}
          />
        )}
        <Button
          {...large}
          text={texts.split}
          onPress={split}
          style={[
            styles.button,
            { backgroundColor: count ? splitColors.point : splitColors.disabled },
          ]}
        />
      </View>
    </ToolCard>
  );
});

/**
 * `button` takes an equal share of the row, so the split button fills it alone until there are
 * results. The automatic left margin pushes `shortcut` to the right edge of the header.
 */
const styles = StyleSheet.create({
  header: { minHeight: 26, gap: spacing.$6 },
  shortcut: {
    height: 26,
    marginLeft: 'auto',
    paddingHorizontal: spacing.$8,
    borderRadius: 13,
    backgroundColor: splitColors.point,
  },
  placeholder: {
    ...StyleSheet.absoluteFill,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
    borderColor: splitColors.disabled,
  },
  buttons: { flexDirection: 'row', gap: spacing.$12 },
  button: { flex: 1, height: 44, borderRadius: 22 },
});
