import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { type ExecuteOptions, execute } from '../execute';
import { unlink } from '../files';
import { generateOutputPath } from '../paths';

/**
 * Filters that return the power of a sound at 200 Hz. It is squared before downsampling, which
 * would otherwise keep only the lowest notes. The short filter does not ring, and long frames save
 * time.
 */
const POWER =
  'asetnsamples=16384:p=0,aformat=sample_fmts=fltp,asplit,amultiply,aresample=200:filter_size=2';
/** Peaks are scaled to 1, but quieter sounds than this are not: they are background noise. */
const QUIETEST_FULL_PEAK = 0.04;

/** Loudness of a sound in each of `count` equal sections, from 0 to 1. */
export async function readPeaks(
  path: string,
  count: number,
  options?: ExecuteOptions,
): Promise<number[]> {
  const raw = generateOutputPath('raw');
  try {
    await execute(['-i', path, '-vn', '-af', POWER, '-ac', '1', '-f', 'f32le', '-y', raw], options);
    // Copied, because a Float32Array needs an offset that is a multiple of 4.
    const powers = new Float32Array(new Uint8Array(await fileSystem.readBytes(raw)).buffer);
    const step = powers.length / count;
    const peaks = Array.from({ length: count }, (_, index) => {
      const stretch = powers.subarray(Math.floor(index * step), Math.ceil((index + 1) * step));
      return Math.sqrt(stretch.reduce((highest, power) => Math.max(highest, power), 0));
    });
    const loudest = Math.max(QUIETEST_FULL_PEAK, ...peaks);
    return peaks.map((peak) => peak / loudest);
  } finally {
    quietly(unlink(raw));
  }
}
