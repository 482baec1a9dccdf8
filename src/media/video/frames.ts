import { JPEG_COLORS } from '@/platform/videoFilters';
import { decimal } from '../decimal';
import { type ExecuteOptions, execute } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { matrixOf, normalizeVideoFilters } from '../input/normalize';
import { steadyInput } from '../input/pictureGraph';
import { withSeekable } from '../input/produceFrom';
import { openedAt } from '../input/range';
import { NoOutputError } from '../outputErrors';
import { writeAtomically } from '../writeAtomically';

interface Frame {
  input: MediaInput;
  outputPath: string;
  /** Seconds. */
  time: number;
  /** From 2 (best) to 31 (smallest). */
  quality: number;
}

/** Seconds by which the duration known to a player may exceed the probed one. */
const END_TOLERANCE = 0.5;

/** Seconds to start earlier in a file without an index; keyframes are rarely further apart. */
const KEYFRAME_REACH = 12;

/** Opens the input so that `time` becomes 0, reading from `lead` seconds earlier. */
function openedAtFrame({ input, time }: Frame, lead: number): string[] {
  const { path, isSeekable, isUntimed, clockStart = 0 } = input;
  if (isSeekable || isUntimed) return openedAt(input, time, lead);
  const from = Math.max(0, time - lead);
  return [
    // FFmpeg takes an offset of 10 s for an error in the clock of an MPEG stream, and omits the time
    // before a picture that starts later than the sound. It does not correct copied time stamps.
    ...['-copyts', '-itsoffset', decimal(-clockStart - time)],
    ...(from > 0 ? ['-noaccurate_seek', '-ss', decimal(from)] : []),
    ...[...steadyInput(input), '-i', path],
  ];
}

/** Calls `work` with an input that can be read at any time. */
const withClock: typeof withSeekable = (input, options, work) =>
  input.isUntimed || input.clockStart !== undefined
    ? work(input)
    : withSeekable(input, options, work);

interface FrameOptions extends Omit<ExecuteOptions, 'onProgress'> {
  /** Keeps the video's own colours, for a frame that is inserted into that video again. */
  keepHdr?: boolean;
  /** Maximum size of the longer side in pixels. */
  size?: number;
  /** Limits FFmpeg to one thread, because several frames are extracted in parallel. */
  isOneOfMany?: boolean;
}

/** Arguments that extract the last frame up to `time`, reading from `lead` seconds earlier. */
function frameArguments(
  frame: Frame,
  lead: number,
  { keepHdr, size, isOneOfMany }: FrameOptions,
): string[] {
  const { input, time, quality } = frame;
  const single = { ...input, range: { start: time, length: 0 } };
  const chain = [
    // The cover of a piece of music needs no other filter.
    'null',
    ...normalizeVideoFilters(single, { fps: 100, size, keepHdr, keepOddSize: true }),
    ...(matrixOf(input) && !keepHdr ? [JPEG_COLORS] : []),
  ];
  return [
    ...[...(isOneOfMany ? ['-threads', '1'] : []), ...openedAtFrame(frame, lead)],
    // FFmpeg's default is the largest video, or the cover of a piece of music.
    ...(input.picture ? ['-map', '0:V:0'] : []),
    ...['-vf', chain.join(','), '-frames:v', '1', '-an', '-q:v', `${quality}`],
  ];
}

async function writeFrame(frame: Frame, options: FrameOptions): Promise<void> {
  const { input, time } = frame;
  if (input.duration && time > input.duration + END_TOLERANCE)
    throw new NoOutputError('没有生成文件');
  const writeWith = (lead: number) =>
    writeAtomically(frame.outputPath, (part) =>
      execute([...frameArguments(frame, lead, options), '-y', part], {
        ...options,
        onProgress: undefined,
      }),
    );
  const lead = input.isSeekable ? 0 : KEYFRAME_REACH;
  await writeWith(lead).catch((error) => {
    // Without a keyframe since then, no frame was decoded, which FFmpeg 7 reports as a failure.
    if (time <= lead || options.signal?.aborted) throw error;
    return writeWith(time);
  });
}

/** Writes the frame that a player shows at this time as a JPEG. */
export async function extractSegmentThumbnail(
  inputPath: string,
  outputPath: string,
  milliseconds: number,
  quality = 5,
  options: FrameOptions = {},
): Promise<void> {
  await withClock(await describeInput(inputPath), options, (input) =>
    writeFrame({ input, outputPath, time: milliseconds / 1000, quality }, options),
  );
}

export interface ExtractFramesOptions extends Omit<ExecuteOptions, 'onProgress'> {
  inputPath: string;
  /** An existing folder. */
  outputDir: string;
  frameCount?: number;
  /** Seconds. */
  duration: number;
  quality?: number;
  /** Position of a frame in its equal share of the video. */
  at?: 'start' | 'middle';
  /** Maximum size of the longer side in pixels. */
  size?: number;
  onFrameExtracted?(index: number, path: string): void;
  /** Called before each frame; false ends the extraction. */
  shouldContinue?(): boolean;
}

const atOnce = 4;

/** Extracts frames at equal intervals. Frames that cannot be read are omitted. */
export async function extractVideoFrames(options: ExtractFramesOptions): Promise<string[]> {
  const { inputPath, duration } = options;
  if (!Number.isFinite(duration) || duration <= 0) return [];
  const input = await describeInput(inputPath);
  return withClock(input, options, (timed) => extractFrom(timed, options));
}

async function extractFrom(input: MediaInput, options: ExtractFramesOptions): Promise<string[]> {
  const { outputDir, frameCount = 8, duration, quality = 10, at } = options;
  const each = { ...options, isOneOfMany: frameCount > 1 };
  const offset = at === 'start' ? 0 : 0.5;
  const write = (index: number): Promise<string | undefined> => {
    const outputPath = `${outputDir}/frame_${`${index}`.padStart(3, '0')}.jpg`;
    const time = Number((((index + offset) / frameCount) * duration).toFixed(3));
    return writeFrame({ input, outputPath, time, quality }, each).then(
      () => outputPath,
      () => undefined,
    );
  };

  let isWanted = true;
  const mayContinue = () => {
    isWanted &&= options.shouldContinue?.() ?? true;
    return isWanted;
  };
  const frames: Promise<string | undefined>[] = [];
  const files: string[] = [];
  for (let index = 0; index < frameCount; index++) {
    while (frames.length < Math.min(frameCount, index + atOnce) && mayContinue()) {
      frames.push(write(frames.length));
    }
    const path = await frames[index];
    if (!path) continue;
    files.push(path);
    options.onFrameExtracted?.(index, path);
  }
  return files;
}
