import { encoderArguments, getVideoEncoderWithQuality } from '../encoders';
import { type ExecuteOptions, executeWithFallback, produce } from '../execute';
import { unlink } from '../files';
import { generateOutputPath } from '../paths';
import { isAnimation } from '../pictures/animation';
import {
  describeInput,
  firstFrameOf,
  losesSoundAfterSeek,
  type MediaInput,
  type MediaRange,
  mapSounds,
} from './describeInput';
import { keepTimes, steadyInput } from './pictureGraph';
import { countFrames, inRange, pictureOfRange } from './range';

/** FFmpeg cannot go back to the start of these old FLVs, although it can seek in them. */
const canRepeat = ({ isSeekable, picture }: MediaInput): boolean =>
  isSeekable && !/^(flv1|vp6)/.test(picture?.codec ?? '');

/**
 * Returns an input that FFmpeg can repeat, and seek in. If this one is not, it is remuxed to `path`
 * first, an MKV that the caller has to delete.
 */
export async function makeSeekable(
  input: MediaInput,
  path: string,
  options: ExecuteOptions,
): Promise<MediaInput> {
  if (canRepeat(input)) return input;
  const tracks = ['-i', input.path, '-map', '0:V:0?', ...mapSounds(input)];
  const filters = pictureOfRange({ ...input, range: undefined });
  const encoded = [
    ...(filters.length ? ['-vf', filters.join(',')] : []),
    ...[...keepTimes(input), ...encoderArguments(getVideoEncoderWithQuality(1))],
    ...['-c:a', 'aac'],
  ];
  // MKV does not support all audio codecs of MPEG streams, and needs time stamps, which some inputs
  // lack even with `genpts`. Those get new ones for a constant frame rate.
  const sound = input.sounds.some(({ codec }) => losesSoundAfterSeek(codec)) ? 'flac' : 'copy';
  // Where the clock jumps, `genpts` may take the time of a frame from behind the jump.
  const inOrder = [
    '-time_base:v',
    '1:1000',
    '-bsf:v',
    'setts=pts=if(gt(PTS-DTS\\,9000)\\,DTS\\,PTS)',
  ];
  const copied = ['-fflags', '+genpts', ...tracks, '-c:v', 'copy', ...inOrder];
  // Keeps each frame of an animation once, at its own time and with its transparency.
  const lossless = ['-fps_mode', 'vfr', '-enc_time_base:v', '1:1000', '-c:v', 'ffv1'];
  const commands = isAnimation(input)
    ? [[...tracks, ...lossless, '-y', path]]
    : [
        [...copied, '-c:a', sound, '-y', path],
        [...copied, '-c:a', 'aac', '-y', path],
        [...countFrames(input), ...steadyInput(input), ...tracks, ...encoded, '-y', path],
      ];
  let frames = 0;
  await executeWithFallback(commands, {
    ...options,
    onProgress: undefined,
    onStatistics: (report) => {
      frames = report.frames;
    },
  });
  const sounds = input.sounds.map((sound, track) => ({ ...sound, track }));
  // A broadcast may start between two keyframes, and its copy has no frame until the second.
  const start = input.picture ? await firstFrameOf(path, options.signal) : 0;
  const picture = input.picture && { ...input.picture, start, frames };
  return { ...input, path, sounds, picture, isSeekable: true, isUntimed: false };
}

/** Calls `work` with an input that supports seeking, and deletes the copy that this may need. */
export async function withSeekable<T>(
  input: MediaInput,
  options: ExecuteOptions,
  work: (seekable: MediaInput) => Promise<T>,
): Promise<T> {
  if (input.isSeekable) return work(input);
  const path = generateOutputPath('mkv');
  try {
    return await work(await makeSeekable(input, path, options));
  } finally {
    await unlink(path).catch(() => {});
  }
}

export interface FileOptions extends ExecuteOptions {
  inputPath: string;
  outputPath: string;
}

/**
 * Converts a file, or a range of it. `command` gets the input's properties and returns FFmpeg's
 * arguments.
 */
export async function produceFrom(
  options: FileOptions,
  command: (input: MediaInput, output: string) => string[],
  range?: MediaRange,
): Promise<void> {
  const input = await describeInput(options.inputPath);
  const write = (opened: MediaInput) =>
    produce(options.outputPath, (output) => command(opened, output), options);
  await (range ? withRange(input, range, options, write) : write(input));
}

/**
 * Calls `work` with an input limited to a range. Its path is that of a temporary copy if the file
 * has no index.
 */
export async function withRange<T>(
  input: MediaInput,
  range: MediaRange,
  options: ExecuteOptions,
  work: (part: MediaInput) => Promise<T>,
): Promise<T> {
  const part = inRange(input, range);
  return range.start > 0 ? withSeekable(part, options, work) : work(part);
}
