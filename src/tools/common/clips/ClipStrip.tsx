import { observer } from 'mobx-react-lite';
import { Fragment, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { $styles, spacing } from '@/theme';
import type { Size } from '../geometry';
import { ROW_REACH } from '../reorder/places';
import { Reorderable } from '../reorder/Reorderable';
import { AddTile } from './AddTile';
import { ClipListHeader, type ClipListHeaderProps, REORDER_HINT } from './ClipListHeader';

export interface ClipStripProps<T> extends Omit<ClipListHeaderProps, 'count'> {
  items: readonly T[];
  tileSize: Size;
  /**
   * Renders a `ClipTile`. If dragging is disabled, it may also render something between two tiles.
   */
  renderItem(item: T, index: number): ReactNode;
  /** The strip scrolls to this item. */
  selectedIndex?: number;
  /** Makes the tiles draggable. */
  onReorder?(from: number, to: number): void;
  onReorderDragStart?(): void;
  /** Adds a tile with a plus sign at the end. */
  onAddMore?(): void;
}

/** Size of a tile for a video or a sound. */
export const STRIP_TILE: Size = { width: 70, height: 90 };

const GAP = spacing.$8;

/** A tool's clips in a horizontally scrolling row, below a header with their number. */
export const ClipStrip = observer(<T extends { id: string }>(props: ClipStripProps<T>) => {
  const {
    items,
    tileSize,
    renderItem,
    selectedIndex = -1,
    onReorder,
    onReorderDragStart,
    onAddMore,
  } = props;
  const {
    title,
    icon,
    unit,
    note,
    hint = onReorder && items.length ? REORDER_HINT : undefined,
  } = props;
  const pitch = { x: tileSize.width + GAP, y: tileSize.height };
  const scroller = useRef<ScrollView>(null);
  useEffect(() => {
    if (selectedIndex >= 0) scroller.current?.scrollTo({ x: selectedIndex * pitch.x });
  }, [selectedIndex]);

  const addTile = onAddMore && <AddTile size={tileSize} onPress={onAddMore} />;
  return (
    <View style={[styles.strip, props.style]}>
      <ClipListHeader
        title={title}
        icon={icon}
        unit={unit}
        note={note}
        hint={hint}
        count={items.length}
        style={styles.header}
      />
      <ScrollView
        ref={scroller}
        horizontal
        showsHorizontalScrollIndicator={false}
        pointerEvents="box-none"
        style={styles.scroller}
        contentContainerStyle={styles.content}
      >
        {onReorder ? (
          <Reorderable
            items={items}
            pitch={pitch}
            renderItem={renderItem}
            onReorder={onReorder}
            onReorderDragStart={onReorderDragStart}
            keyOf={({ id }) => id}
            trailing={addTile}
          />
        ) : (
          <View style={[$styles.row, styles.row]}>
            {items.map((item, index) => (
              <Fragment key={item.id}>{renderItem(item, index)}</Fragment>
            ))}
            {addTile}
          </View>
        )}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  // Renders a dragged tile above the surroundings of the strip.
  strip: { zIndex: 1 },
  scroller: { marginVertical: -ROW_REACH },
  header: { paddingHorizontal: spacing.$16 },
  // Padding for a dragged tile and its shadow.
  content: {
    paddingLeft: spacing.$16,
    paddingRight: spacing.$16 - GAP,
    paddingVertical: spacing.$12 + ROW_REACH,
    pointerEvents: 'box-none',
  },
  row: { gap: GAP, paddingRight: GAP },
});
