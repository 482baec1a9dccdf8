import { clamp } from '@/services/clamp';

export interface Point {
  x: number;
  y: number;
}

export interface Slots {
  /** From one tile to the next, across and down. */
  pitch: Point;
  /** Without them all tiles stand in one row. */
  columns?: number;
  /** The grid counts as one long row: a drag goes on past its sides, and tiles make room sideways only. */
  linear?: boolean;
}

/** Points that a lifted tile of a row can leave it, up and down. Its scroller leaves room for them. */
export const ROW_REACH = 36;

/** A lifted tile's index, and where it would land. */
export interface Move {
  from: number;
  to: number;
}

/** The top left corner of a tile at rest. */
export const slotOf = (index: number, { pitch, columns }: Slots): Point =>
  columns
    ? { x: (index % columns) * pitch.x, y: Math.floor(index / columns) * pitch.y }
    : { x: index * pitch.x, y: 0 };

/** Where the tile at `from` lands after this travel of the finger. */
export function dropTarget(from: number, travel: Point, count: number, slots: Slots): number {
  const { pitch, columns, linear } = slots;
  const across = Math.round(travel.x / pitch.x);
  if (!columns) return clamp(from + across, 0, count - 1);
  const down = Math.round(travel.y / pitch.y);
  if (linear) return clamp(from + across + down * columns, 0, count - 1);
  const column = clamp((from % columns) + across, 0, columns - 1);
  const row = Math.max(0, Math.floor(from / columns) + down);
  return clamp(row * columns + column, 0, count - 1);
}

/** The index that the tile at `index` has once the move is made. */
export function shiftedPlace(index: number, { from, to }: Move): number {
  if (index === from) return to;
  if (from < index && index <= to) return index - 1;
  if (to <= index && index < from) return index + 1;
  return index;
}

/** Where a tile stands while it makes room for the lifted one. */
export function shiftedSlot(index: number, move: Move, slots: Slots): Point {
  const place = shiftedPlace(index, move);
  if (!slots.linear) return slotOf(place, slots);
  const { x, y } = slotOf(index, slots);
  return { x: x + (place - index) * slots.pitch.x, y };
}

/** A new list with the item taken out at `from` and put in at `to`. */
export function moveItem<T>(items: readonly T[], from: number, to: number): T[] {
  const moved = [...items];
  moved.splice(to, 0, ...moved.splice(from, 1));
  return moved;
}
