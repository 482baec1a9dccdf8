import { decimal } from '../decimal';
import { execute } from '../execute';
import { ffmpeg } from '../runner';
import { writeWhole } from '../writeWhole';

interface Frame {
  inputPath: string;
  outputPath: string;
  /** Seconds, as text. */
  time: string;
  /** 2 is the best, 31 the smallest. */
  quality: number;
  since?: number;
}

/**
 * Seeking in front of the input gives the same frame as seeking behind it, without decoding all that
 * comes before. One thread each, since several frames are made at once.
 */
const writeFrame = ({ inputPath, outputPath, time, quality, since }: Frame): Promise<void> =>
  writeWhole(outputPath, (part) =>
    execute(
      [
        ...['-threads', '1', '-ss', time, '-i', inputPath],
        ...['-frames:v', '1', '-an', '-q:v', `${quality}`, '-y', part],
      ],
      { since },
    ),
  );

export const extractSegmentThumbnail = (
  inputPath: string,
  outputPath: string,
  milliseconds: number,
  quality = 5,
  since?: number,
): Promise<void> =>
  writeFrame({ inputPath, outputPath, time: decimal(milliseconds / 1000), quality, since });

export interface ExtractFramesOptions {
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
  const since = ffmpeg.moment();
  const lastTime = Math.max(0, duration - 0.12);
  const write = (index: number): Promise<string | undefined> => {
    const outputPath = `${outputDir}/frame_${`${index}`.padStart(3, '0')}.jpg`;
    const time = Math.min(((index + 0.5) / frameCount) * duration, lastTime).toFixed(3);
    return writeFrame({ inputPath, outputPath, time, quality, since }).then(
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
