/*
 * Checks the bitrates and the estimated savings of all five levels for typical, tiny and unknown
 * originals. The helpers run every level through the same steps as the app, so each expected list
 * reads from the lowest level to the highest.
 */
import { describe, expect, test } from 'vitest';
import { reductionText, sizeText } from '@/tools/common/compression/CompressionInfo';
import { calculateOriginalBitrate, chooseVideoBitrate, estimateSize } from './bitrates';
import { COMPRESSION_QUALITIES } from './qualities';

const videoBitrates = (size: number, seconds: number) =>
  COMPRESSION_QUALITIES.map((quality) =>
    chooseVideoBitrate(quality, calculateOriginalBitrate(size, seconds)),
  );
const reductions = (size: number, seconds: number) =>
  COMPRESSION_QUALITIES.map((quality) => reductionText(size, estimateSize(quality, size, seconds)));

describe('bitrates of the five levels', () => {
  test('for one minute with 7.15 MB', () => {
    // 7,500,000 / 125 / 60 gives 1000 kbit/s, of which 700 may be used. The first level keeps its
    // own 500; the others get 700 minus their audio.
    expect(videoBitrates(7_500_000, 60)).toEqual([500, 604, 572, 540, 508]);
    expect(reductions(7_500_000, 60)).toEqual(['44%', '5%', '5%', '5%', '5%']);
  });
  test('for a video with a very low bitrate', () => {
    // The original has 117 kbit/s, so the lower limit of 250 decides.
    expect(videoBitrates(880_000, 60)).toEqual([250, 250, 250, 250, 250]);
  });
  test.each([
    [0, 60],
    [7_500_000, 0],
  ])('defaults for %i bytes and %i seconds, one of which is unknown', (size, seconds) => {
    expect(videoBitrates(size, seconds)).toEqual([500, 1000, 2000, 4000, 8000]);
  });
});

test.each([
  [0, '0B'],
  [1023, '1023B'],
  [1536, '1.50KB'],
  [2048, '2KB'],
  [7_500_000, '7.15MB'],
  [3 * 1024 ** 4, '3072GB'],
])('%i bytes', (bytes, text) => {
  expect(sizeText(bytes)).toBe(text);
});
