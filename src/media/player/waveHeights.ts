/** Heights for a decorative waveform, which has nothing to do with the sound. */
export const DECORATIVE_WAVE_HEIGHTS = [
  0.25, 0.45, 0.65, 0.85, 0.55, 0.75, 0.4, 0.9, 0.6, 0.35, 0.7, 0.5, 0.8, 0.3, 0.95, 0.45, 0.65,
  0.55, 0.85, 0.4, 0.6, 0.75, 0.35, 0.9, 0.5, 0.7, 0.45, 0.8, 0.55, 0.65, 0.3, 0.85, 0.5, 0.7, 0.4,
  0.95, 0.55, 0.75, 0.45, 0.6, 0.8, 0.35, 0.65, 0.5, 0.9, 0.4, 0.7, 0.55, 0.85, 0.45,
];

/**
 * Height of bar `i` as a fraction of the total height: a value of the table with some variation.
 */
export function getDecorativeBarHeight(
  i: number,
  table: readonly number[] = DECORATIVE_WAVE_HEIGHTS,
  lowest = 0.2,
): number {
  const jitter = ((7 * i) % 10) / 50;
  const height = table[i % table.length]! + (i % 2 ? -jitter : jitter);
  return Math.min(1, Math.max(lowest, height));
}
