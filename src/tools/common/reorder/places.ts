import { clamp } from '@/services/clamp';

export interface Point {
  x: number;
  y: number;
}

export interface Slots {
  /** Distance between the starts of two neighbouring tiles. */
  pitch: Point;
  /** Number of columns; by default, all tiles are in one row. */
  columns?: number;
  /**
   * Treats the grid as one long row: a drag continues beyond its sides, and tiles only move
   * sideways.
   */
  linear?: boolean;
}

/**
 * Points by which a dragged tile may leave its row vertically. The scroll view has as much padding.
 */
export const ROW_REACH = 36;

/** A drag: the tile's original index, and the one it would get if dropped now. */
export interface Move {
  from: number;
  to: number;
}

/** Top left corner of the slot with this index. */
export const slotOf = (index: number, { pitch, columns }: Slots): Point =>
  columns
    ? { x: (index % columns) * pitch.x, y: Math.floor(index / columns) * pitch.y }
    : { x: index * pitch.x, y: 0 };

/** Index that the tile at `from` would get if dropped after this distance. */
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

/** Index of a tile after the move. */
export function shiftedPlace(index: number, { from, to }: Move): number {
  if (index === from) return to;
  if (from < index && index <= to) return index - 1;
  if (to <= index && index < from) return index + 1;
  return index;
}

/** Position of a tile during a drag, when it makes room for the dragged one. */
export function shiftedSlot(index: number, move: Move, slots: Slots): Point {
  const place = shiftedPlace(index, move);
  if (!slots.linear) return slotOf(place, slots);
  const { x, y } = slotOf(index, slots);
  return { x: x + (place - index) * slots.pitch.x, y };
}

/** Returns a copy of the list with one item moved. */
export function moveItem<T>(items: readonly T[], from: number, to: number): T[] {
  const moved = [...items];
  moved.splice(to, 0, ...moved.splice(from, 1));
  return moved;
}
