import type { ScrollViewProps } from 'react-native';

type Snapping = Pick<ScrollViewProps, 'snapToInterval' | 'snapToOffsets'>;

/** The snap position closest to `offset`. */
export function snapOffset(offset: number, { snapToInterval, snapToOffsets }: Snapping): number {
  if (snapToOffsets?.length) {
    return snapToOffsets.reduce((best, next) =>
      Math.abs(next - offset) < Math.abs(best - offset) ? next : best,
    );
  }
  return snapToInterval ? Math.round(offset / snapToInterval) * snapToInterval : offset;
}

/** Dragging by a quarter of a page turns it. */
export function snapPage(from: number, to: number, page: number): number {
  const moved = Math.abs(to - from) > page / 4 ? Math.sign(to - from) : 0;
  return (Math.round(from / page) + moved) * page;
}
