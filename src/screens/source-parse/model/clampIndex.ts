/** The place of a list that is nearest to an index; 0 for an empty one. */
export const clampIndex = (index: number, { length }: readonly unknown[]): number =>
  Math.max(0, Math.min(index, length - 1));
