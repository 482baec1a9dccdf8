import { JPEG_COLORS } from '@/platform/mediaStreams';
import { type ExecuteOptions, execute, startingNow } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { matrixOf, normalizeVideoFilters } from '../input/normalize';
import { evenFrames, openedAt } from '../input/range';
import { NoOutputError, writeAtomically } from '../writeAtomically';

interface Frame {
  input: MediaInput;
  outputPath: string;
  /** Seconds. */
  time: number;
  /** 2 is the best, 31 the smallest. */
  quality: number;
}

/** Seconds by which a player may take a file for longer than the probe does. */
const END_TOLERANCE = 0.5;

/** Seconds; keyframes are rarely further apart. */
const KEYFRAME_REACH = 12;

interface FrameOptions extends Omit<ExecuteOptions, 'onProgress'> {
  /** The picture goes back into its video, so it keeps that video's colours. */
  keepHdr?: boolean;
  /** Pixels of the longer side, for a small picture. */
  size?: number;
  /** Several frames are made side by side: each gets one core. */
  isOneOfMany?: boolean;
}

/** The last frame up to that time, read from `lead` seconds before. */
function frameArguments(
  { input, time, quality }: Frame,
  lead: number,
  { keepHdr, size, isOneOfMany }: FrameOptions,
): string[] {
  const chain = [
    evenFrames(100),
    ...normalizeVideoFilters(input, { size, keepHdr, keepOddSize: true }),
    ...(matrixOf(input) && !keepHdr ? [JPEG_COLORS] : []),
  ];
  return [
    ...[...(isOneOfMany ? ['-threads', '1'] : []), ...openedAt(input.path, time, lead)],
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
    if (time <= lead || !(error instanceof NoOutputError)) throw error;
    return writeWith(time);
  });
}

/** Writes the frame that a player shows at that time as a JPEG. */
export async function extractSegmentThumbnail(
  inputPath: string,
  outputPath: string,
  milliseconds: number,
  quality = 5,
  options: FrameOptions = {},
): Promise<void> {
  const run = startingNow(options);
  const input = await describeInput(inputPath);
  await writeFrame({ input, outputPath, time: milliseconds / 1000, quality }, run);
}

export interface ExtractFramesOptions extends Omit<ExecuteOptions, 'onProgress'> {
  inputPath: string;
  /** It exists. */
  outputDir: string;
  frameCount?: number;
  /** Seconds. */
  duration: number;
  quality?: number;
  /** Where in each equal share of the video its frame is taken. */
  at?: 'start' | 'middle';
  /** Pixels that the longer side has at most. */
  size?: number;
  onFrameExtracted?(index: number, path: string): void;
  /** Asked before each frame. */
  shouldContinue?(): boolean;
}

const atOnce = 4;

/** Frames spread evenly over a video. One that cannot be read is left out. */
export async function extractVideoFrames(options: ExtractFramesOptions): Promise<string[]> {
  const { inputPath, outputDir, frameCount = 8, duration, quality = 10, at } = options;
  if (!Number.isFinite(duration) || duration <= 0) return [];
  const run = startingNow(options);
  const input = await describeInput(inputPath);
  const each = { ...run, isOneOfMany: frameCount > 1 };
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
