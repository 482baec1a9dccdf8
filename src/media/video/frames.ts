import { JPEG_COLORS } from '@/platform/mediaStreams';
import { decimal } from '../decimal';
import { type ExecuteOptions, execute, startingNow } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { matrixOf, pictureOpening } from '../input/openings';
import { NoOutputError, writeAtomically } from '../writeAtomically';

interface FrameOptions extends Omit<ExecuteOptions, 'onProgress'> {
  /** The picture goes back into its video, so it keeps that video's colours. */
  keepHdr?: boolean;
}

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

/**
 * The frame on show at a time is the last one up to it, where an exact seek gives the first one from it
 * on, and none when the picture ends before the sound. So reading begins at the keyframe before `from`,
 * and each frame is repeated until the next. One thread, since several frames are made at once.
 */
function frameArguments(
  { input, time, quality }: Frame,
  from: number,
  keepHdr?: boolean,
): string[] {
  const chain = [
    'tpad=stop_mode=clone:stop_duration=3600',
    `fps=100:start_time=${decimal(time - from)}`,
    ...pictureOpening(input, { keepHdr, keepOddSize: true }),
    ...(matrixOf(input) && !keepHdr ? [JPEG_COLORS] : []),
  ];
  return [
    ...['-threads', '1', ...(from ? ['-noaccurate_seek', '-ss', decimal(from)] : [])],
    ...['-i', input.path, '-vf', chain.join(','), '-frames:v', '1', '-an', '-q:v', `${quality}`],
  ];
}

async function writeFrame(frame: Frame, options: FrameOptions): Promise<void> {
  const { input, time } = frame;
  if (input.duration && time > input.duration + END_TOLERANCE)
    throw new NoOutputError('没有生成文件');
  const writeFrom = (from: number) =>
    writeAtomically(frame.outputPath, (part) =>
      execute([...frameArguments(frame, from, options.keepHdr), '-y', part], {
        ...options,
        onProgress: undefined,
      }),
    );
  const from = input.isSeekable ? time : Math.max(0, time - KEYFRAME_REACH);
  await writeFrom(from).catch((error) => {
    if (!from || !(error instanceof NoOutputError)) throw error;
    return writeFrom(0);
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
  onFrameExtracted?(index: number, path: string): void;
  /** Asked before each frame. */
  shouldContinue?(): boolean;
}

const atOnce = 4;

/** Frames spread evenly over a video. One that cannot be read is left out. */
export async function extractVideoFrames(options: ExtractFramesOptions): Promise<string[]> {
  const { inputPath, outputDir, frameCount = 8, duration, quality = 10 } = options;
  if (!Number.isFinite(duration) || duration <= 0) return [];
  const run = startingNow(options);
  const input = await describeInput(inputPath);
  const lastTime = Math.max(0, duration - 0.12);
  const write = (index: number): Promise<string | undefined> => {
    const outputPath = `${outputDir}/frame_${`${index}`.padStart(3, '0')}.jpg`;
    const time = Number(Math.min(((index + 0.5) / frameCount) * duration, lastTime).toFixed(3));
    return writeFrame({ input, outputPath, time, quality }, run).then(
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
