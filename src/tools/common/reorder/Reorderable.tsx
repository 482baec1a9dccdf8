import { observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { DraggableItem } from './DraggableItem';
import { type Move, type Slots, slotOf } from './places';

interface ReorderableProps<T> extends Slots {
  items: readonly T[];
  /** Stays with an item when its place changes. */
  keyOf(item: T): string;
  /** A tile of its own size; what is left of the pitch is the gap. */
  renderItem(item: T, index: number): ReactNode;
  /** Once for each drop on another place; the list is the caller's to change. */
  onReorder?(from: number, to: number): void;
  onReorderDragStart?(): void;
  liftScale?: number;
  /** Stands in the slot after the last tile, and is not dragged. */
  trailing?: ReactNode;
}

/** Tiles in a row or a grid that a long press lifts and a drag moves. A drag redraws none of them. */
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
          {...{ index, slots, liftScale, drag, onReorderDragStart, onReorder }}
        >
          {renderItem(item, index)}
        </DraggableItem>
      ))}
    </View>
  );
});
