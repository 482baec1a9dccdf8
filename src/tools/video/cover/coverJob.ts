import {
  extractSegmentThumbnail,
  keepLastFrame,
  keepTimes,
  type MediaInput,
  mapSounds,
  openInput,
  produceFrom,
  withNormalizedInputs,
} from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { coverFilters } from '../common/coverFilters';
import { defaultEncoding } from '../common/encoding';

/**
 * Replaces the first frame with the picture. A separate cover would get lost in most apps, and
 * encoders take it for a second video.
 */
const coverFilter = "[0:v][cover]overlay=enable='eq(n,0)'[out]";
const oneVideo = { keepHdr: true };

const coverArguments = (input: MediaInput, picture: string, output: string): string[] => [
  ...[...openInput(input), '-i', picture],
  '-filter_complex',
  `[1:v]${coverFilters(input)}[cover];${withNormalizedInputs(coverFilter, [keepLastFrame(input)], oneVideo)}`,
  ...['-map', '[out]', ...keepTimes(input), ...mapSounds(input)],
  ...[...defaultEncoding(), '-y', output],
];

/** Uses the frame at the given time in seconds as the cover. */
export const coverJob = (seconds: number): ExportJob => ({
  name: 'covered_video',
  keepsLength: true,
  async make(files) {
    const picture = files.workPath('covered_video', '.jpg');
    const run = { ...files, ...oneVideo };
    await extractSegmentThumbnail(files.inputPath, picture, seconds * 1000, 2, run);
    await produceFrom(files, (input, output) => coverArguments(input, picture, output));
  },
});
