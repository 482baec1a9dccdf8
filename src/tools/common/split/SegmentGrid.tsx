/*
 * Lays out segments as square tiles with their duration underneath, or shows a hint if there are
 * none. The caller draws the inside of a tile through `renderTile`, while the grid measures its
 * own width and derives the tile size from it. If `onReorder` is given, the same tiles are handed
 * to `Reorderable`, otherwise they sit in a plain wrapping row.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { controlStyles } from '../controls/look';
import { formatSegmentLength } from '../format';
import type { Size } from '../geometry';
import { Reorderable } from '../reorder/Reorderable';
import type { Segment } from './SplitPoints';

interface SegmentGridProps<T> {
  segments: readonly T[];
  columns: number;
  /** Hint above the tiles. */
  tip: string;
  /** Shown while there are no segments. */
  empty: { icon: IconKey; title: string; text?: string };
  /** Renders a square tile; the segment's duration is shown below it. */
  renderTile(segment: T, place: number, size: Size): ReactNode;
  /**
   * Replaces `formatSegmentLength` for the text below a tile.
   */
  formatLength?(milliseconds: number): string;
  /** Makes the tiles draggable. */
  onReorder?(from: number, to: number): void;
}

/**
 * Horizontal gap only. The vertical one is part of `CAPTION_HEIGHT`, so the row style sets no row
 * gap.
 */
const GAP = 10;
/** Height below a tile, for the duration and the gap to the next row. */
const CAPTION_HEIGHT = 28;

/** Grid of segments, either planned or already cut. */
export function SegmentGrid<T extends Segment>({ empty, ...tiles }: SegmentGridProps<T>) {
  // `Tiles` is a component of its own, so its measured width exists only while there are segments
  // and is measured anew when the first one appears.
  if (tiles.segments.length) return <Tiles {...tiles} />;
  return (
    <View style={[controlStyles.centered, styles.empty]}>
      <Icon
        icon={empty.icon}
        size={26}
        color={colors.textHint}
        containerStyle={[controlStyles.centered, styles.disc]}
      />
      <Text text={empty.title} size="14" style={controlStyles.label} />
      {empty.text && <Text text={empty.text} size="12" style={controlStyles.dim} />}
    </View>
  );
}

function Tiles<T extends Segment>(props: Omit<SegmentGridProps<T>, 'empty'>) {
  const { segments, columns, tip, renderTile, onReorder } = props;
  const { formatLength = formatSegmentLength } = props;
  const [width, setWidth] = useState(0);
  // The last column has no gap after it, so one `GAP` is added before dividing. A width of 330
  // with 4 columns gives 340 / 4 - 10 = 75, and 4 × 75 + 3 × 10 fills the 330 exactly. Rounding
  // down keeps the last tile from wrapping to the next row. Before the layout is known, the result
  // is negative and becomes 0.
  const side = Math.max(0, Math.floor((width + GAP) / columns - GAP));
  // The outer size must match `pitch` below, which is this size plus the horizontal gap.
  const renderItem = (segment: T, place: number) => (
    <View key={segment.id} style={{ width: side, height: side + CAPTION_HEIGHT }}>
      {renderTile(segment, place, { width: side, height: side })}
      <Text text={formatLength(segment.duration)} size="11" style={styles.length} />
    </View>
  );
  // The first render has width 0 and shows only the tip; `onLayout` then sets the width and the
  // tiles follow.
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.body}>
      <Text text={tip} size="12" style={controlStyles.dim} />
      {side > 0 &&
        (onReorder ? (
          <Reorderable
            columns={columns}
            renderItem={renderItem}
            onReorder={onReorder}
            items={segments}
            keyOf={({ id }) => id}
            pitch={{ x: side + GAP, y: side + CAPTION_HEIGHT }}
            liftScale={1.08}
          />
        ) : (
          <View style={styles.tiles}>{segments.map(renderItem)}</View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { gap: spacing.$6, paddingVertical: spacing.$12 },
  disc: { width: 52, height: 52, borderRadius: 26, backgroundColor: colors.fill },
  body: { gap: spacing.$12 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', columnGap: GAP },
  length: { marginTop: spacing.$4, textAlign: 'center', color: colors.textSecondary },
});
