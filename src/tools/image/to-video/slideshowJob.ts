import {
  decimal,
  getVideoEncoderWithQuality,
  type MediaInput,
  NO_CHAPTERS,
  produce,
  withSeekable,
} from '@/media';
import { HD_TAGS } from '@/platform/videoFilters';
import { toAlbum } from '@/tools/common/export/deliveries';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { framePath, progressFrom, writeFrames } from '../common/frames';
import { unreadablePicture } from '../common/still';

/** All times in this file are in seconds. */
export interface Timing {
  /** Duration of each picture. */
  durations: number[];
  transition?: { filter: string; duration: number };
}

export interface MusicOptions {
  /** Defaults to the whole sound. */
  range?: { startTime: number; endTime: number };
  /** In percent. */
  volume: number;
}

interface SlideshowOptions extends Timing {
  size: Size;
  /** If set, the last input is the music. */
  music?: MusicOptions;
}

const FPS = 25;
const FRAMES_PERCENT = 30;

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** Phones encode nothing wider, and some of them nothing narrower. */
const [MAX_WIDTH, MIN_SIDE] = [3840, 176];

/** The encoder takes even sides only. */
function evenSide(length: number): number {
  const pixels = Math.max(MIN_SIDE, Math.round(length));
  return pixels + (pixels % 2);
}

/**
 * A panorama that would be too wide gets a lower height. A very long picture gets black bars, as its
 * short side would be too small.
 */
export function calculateResolution(ratio: number, wantedHeight: number): Size {
  const height = Math.min(wantedHeight, MAX_WIDTH / ratio);
  return { width: evenSide(height * ratio), height: evenSide(height) };
}

/** Limited by the pictures' durations, because FFmpeg hangs if one ends during a transition. */
function overlapOf({ durations, transition }: Timing): number {
  if (!transition || durations.length < 2) return 0;
  const isOuter = (index: number) => index === 0 || index === durations.length - 1;
  const room = durations.map((duration, index) => (isOuter(index) ? duration : duration / 2));
  return Math.min(transition.duration, ...room);
}

export const lengthOf = (timing: Timing): number =>
  sum(timing.durations) - Math.max(0, timing.durations.length - 1) * overlapOf(timing);

/**
 * Rounds the positions of the cuts instead of the durations, so that rounding errors don't add up.
 */
function roundCutsToFrames(durations: number[]): number[] {
  const cut = (index: number) => Math.round(sum(durations.slice(0, index)) * FPS);
  return durations.map((_, index) => (cut(index + 1) - cut(index)) / FPS);
}

function graphOf(timing: Timing): string {
  const { durations, transition } = timing;
  const overlap = overlapOf(timing);
  const inputs = durations.map((_, index) => `[${index}:v]`);
  if (!overlap) return `${inputs.join('')}concat=n=${inputs.length}`;
  const joints = inputs.slice(1).map((input, before) => {
    const index = before + 1;
    const offset = sum(durations.slice(0, index)) - index * overlap;
    const fade = `xfade=transition=${transition?.filter}:duration=${decimal(overlap)}:offset=${offset.toFixed(2)}`;
    const output = index === inputs.length - 1 ? '' : `[xf${index}]`;
    return `${before ? `[xf${before}]` : inputs[0]}${input}${fade}${output}`;
  });
  return joints.join(';');
}

function musicArguments({ range, volume }: MusicOptions, path: string, inputIndex: number) {
  const part = range && [
    '-ss',
    decimal(range.startTime),
    '-t',
    decimal(range.endTime - range.startTime),
  ];
  return [
    ...[...(part ?? []), '-i', path, '-map', `${inputIndex}:a:0`],
    ...(volume === 100 ? [] : ['-filter:a', `volume=${volume / 100}`]),
    ...['-c:a', 'aac', '-b:a', '128k'],
  ];
}

export const slideshowJob = ({ size, music, ...timing }: SlideshowOptions): ExportJob => ({
  name: 'image_to_video',
  extension: '.mp4',
  usesStills: true,
  length: lengthOf(timing) * 1000,
  commandFailure: '导出失败，请重试',
  unreadable: (index) => (index in timing.durations ? unreadablePicture(index) : undefined),
  deliver: toAlbum({ type: 'video' }),
  async make(files) {
    const { inputs, outputPath, signal, onWritten } = files;
    const count = timing.durations.length;
    const folder = files.workPath('video_temp');
    // Players assume HD colours for a large video. Converts each picture once instead of every
    // frame.
    const frames = { folder, size, matrix: 'bt709', progress: FRAMES_PERCENT };
    await writeFrames(inputs.slice(0, count), frames, files);

    const length = lengthOf(timing);
    const durations = overlapOf(timing) ? timing.durations : roundCutsToFrames(timing.durations);
    const stills = durations.flatMap((duration, index) => [
      ...['-framerate', `${FPS}`, '-loop', '1', '-t', decimal(duration)],
      ...['-i', framePath(folder, index)],
    ]);
    const command = (output: string, sound?: MediaInput) => [
      ...stills,
      ...(music && sound ? musicArguments(music, sound.path, count) : []),
      ...[
        '-filter_complex',
        `${graphOf(timing)},format=yuv420p,${HD_TAGS}[vout]`,
        '-map',
        '[vout]',
      ],
      ...getVideoEncoderWithQuality(5).split(' '),
      ...[...NO_CHAPTERS, '-t', decimal(length), '-y', output],
    ];
    const onProgress = progressFrom(FRAMES_PERCENT, length, files);
    const write = (sound?: MediaInput) =>
      produce(outputPath, (output) => command(output, sound), { signal, onProgress, onWritten });
    await (music ? withSeekable(inputs[count]!, { signal }, write) : write());
  },
});
