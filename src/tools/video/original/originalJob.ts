import {
  buildManualAdjustmentFilter,
  buildPresetFilterCommand,
  decimal,
  evenFrames,
  extractSegmentThumbnail,
  generateUID,
  getVideoEncoderWithQuality,
  type MediaInput,
  mapDefaultSound,
  NO_CHAPTERS,
  normalizeVideoFilters,
  openInput,
  ownColors,
  produceFrom,
  withoutRotationTag,
} from '@/media';
import { shuffle } from '@/services/shuffle';
import type { ExportFiles, ExportJob } from '@/tools/common/export/exportJob';
import { DEFAULT_ADJUSTMENTS } from '@/tools/common/filters/adjustmentItems';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';
import { type Clip, changeSpeed, clipOf } from '../common/chainJob';
import { coverFilters } from '../common/coverFilters';
import { reverseVideo } from '../common/reverseVideo';

export type Effect =
  | 'reverse'
  | 'mirror'
  | 'brighten'
  | 'sharpen'
  | 'blur'
  | 'random'
  | 'mute'
  | 'highBitrate'
  | 'md5';

export interface OriginalOptions extends TimeRange {
  speed: number;
  /** FFmpeg filters of a colour preset. */
  filter?: string;
  /** Time in seconds of the frame that becomes the cover. */
  coverTime?: number;
  effects: ReadonlySet<Effect>;
}

const randomEffect = ({ width, height }: Clip) =>
  shuffle([
    'vignette=a=0.5',
    'noise=alls=8:allf=t',
    `crop=iw*0.94:ih*0.94,scale=${width}:${height},setsar=1`,
  ])[0];

function looksOf({ effects, filter }: OriginalOptions, clip: Clip): string[] {
  const adjustments = {
    ...DEFAULT_ADJUSTMENTS,
    brightness: effects.has('brighten') ? 10 : 0,
    sharpen: effects.has('sharpen') ? 50 : 0,
  };
  return [
    effects.has('mirror') && 'hflip',
    buildManualAdjustmentFilter(adjustments),
    effects.has('blur') && 'gblur=sigma=1',
    filter && buildPresetFilterCommand(filter, 100),
    effects.has('random') && randomEffect(clip),
  ].filter((look) => typeof look === 'string');
}

function originalArguments(input: MediaInput, options: OriginalOptions, cover?: string): string[] {
  const { length, speed, effects } = options;
  const clip = clipOf(input);
  const colors = ownColors(input, { keepHdr: true });
  const filters = [
    ...normalizeVideoFilters(input, { keepHdr: true }),
    changeSpeed(speed),
    `${evenFrames(clip.fps, clip.ownRate * speed)}${cover ? `[v];[1:v]${coverFilters(input)}[cover];[v][cover]overlay=enable='eq(n,0)'` : ''}`,
    ...looksOf(options, clip),
    ...colors.filters,
  ];
  const graph = withoutRotationTag(`[0:V:0]${filters.join(',')}[out]`, input);
  return [
    ...[...openInput(input), ...(cover ? ['-i', cover] : [])],
    ...['-filter_complex', graph, '-map', '[out]', ...colors.options],
    ...(effects.has('mute') ? [] : mapDefaultSound(input, `atempo=${speed}`)),
    ...['-t', decimal(length / 1000 / speed)],
    ...getVideoEncoderWithQuality(effects.has('highBitrate') ? 1 : 5).split(' '),
    ...['-c:a', 'aac', '-pix_fmt', 'yuv420p', ...NO_CHAPTERS],
    ...(effects.has('md5') ? ['-metadata', `comment=${generateUID()}`] : []),
  ];
}

/**
 * Reverses the range first, and returns the result as the input for the other changes. This takes
 * half of the progress.
 */
async function reversed(files: ExportFiles, { startTime, length, speed }: OriginalOptions) {
  const inputPath = files.workPath('original_reversed', '.mp4');
  await reverseVideo(
    { ...files, outputPath: inputPath, onProgress: (time) => files.onProgress(time / speed / 2) },
    { start: startTime / 1000, end: (startTime + length) / 1000, quality: 1 },
  );
  const onProgress = (time: number) => files.onProgress((length / speed + time) / 2);
  return { ...files, inputPath, onProgress };
}

export const originalJob = (options: OriginalOptions): ExportJob => ({
  name: 'original_video',
  length: options.length / options.speed,
  async make(files) {
    const { coverTime, effects } = options;
    const cover = coverTime === undefined ? undefined : files.workPath('original_cover', '.jpg');
    if (cover) {
      await extractSegmentThumbnail(files.inputPath, cover, coverTime! * 1000, 2, {
        signal: files.signal,
        keepHdr: true,
      });
    }
    const source = effects.has('reverse') ? await reversed(files, options) : files;
    const rest = effects.has('reverse') ? { ...options, startTime: 0 } : options;
    await produceFrom(
      source,
      (input, output) => [...originalArguments(input, rest, cover), '-y', output],
      { start: rest.startTime / 1000, length: rest.length / 1000 },
    );
  },
});
