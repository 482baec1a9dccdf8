import { clamp } from '@/services/clamp';

/** The place of a list that is nearest to an index; 0 for an empty one. */
export const clampIndex = (index: number, { length }: readonly unknown[]): number =>
  clamp(index, 0, length - 1);
