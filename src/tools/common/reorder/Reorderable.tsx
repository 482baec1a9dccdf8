import { observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { DraggableItem } from './DraggableItem';
import { type Move, type Slots, slotOf } from './places';

interface ReorderableProps<T> extends Slots {
  items: readonly T[];
  /** Stable key of an item. */
  keyOf(item: T): string;
  /** Renders a tile, which sets its own size; the rest of `pitch` is the gap. */
  renderItem(item: T, index: number): ReactNode;
  /** Called after a drop at another position. The caller has to reorder `items`. */
  onReorder?(from: number, to: number): void;
  onReorderDragStart?(): void;
  liftScale?: number;
  /** Shown after the last tile; cannot be dragged. */
  trailing?: ReactNode;
}

/**
 * A row or grid of tiles that can be reordered by a long press and drag. Dragging does not render
 * the tiles' content again.
 */
export const Reorderable = observer(<T,>(props: ReorderableProps<T>) => {
  const {
    items,
    keyOf,
    renderItem,
    onReorder,
    onReorderDragStart,
    liftScale = 1.15,
    trailing,
  } = props;
  const { pitch, columns, linear } = props;
  const slots = { pitch, columns, linear };
  const [drag] = useState(() => observable.box<Move | undefined>(undefined, { deep: false }));
  const used = items.length + (trailing ? 1 : 0);
  const size = columns
    ? { height: Math.ceil(used / columns) * pitch.y }
    : { width: used * pitch.x, height: pitch.y };
  const last = slotOf(items.length, slots);
  return (
    <View style={size}>
      {trailing && (
        <View style={{ position: 'absolute', left: last.x, top: last.y }}>{trailing}</View>
      )}
      {items.map((item, index) => (
        <DraggableItem
          key={keyOf(item)}
          count={items.length}
          index={index}
          slots={slots}
          liftScale={liftScale}
          drag={drag}
          onReorderDragStart={onReorderDragStart}
          onReorder={onReorder}
        >
          {renderItem(item, index)}
        </DraggableItem>
      ))}
    </View>
  );
});
