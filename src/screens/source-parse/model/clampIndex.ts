import { clamp } from '@/services/clamp';

/** Limits an index to the length of a list; 0 for an empty list. */
export const clampIndex = (index: number, { length }: readonly unknown[]): number =>
  clamp(index, 0, length - 1);
