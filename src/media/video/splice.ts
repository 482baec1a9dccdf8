import { FFmpegError, produce } from '../execute';
import { blendWithOriginal, buildPresetFilterCommand } from '../filters/preset';
import { describeInput, type MediaInput } from '../input/describeInput';
import { normalizeAudioChain, normalizeVideoFilters } from '../input/normalize';
import { withoutRotationTag } from '../input/pictureGraph';
import { withRange } from '../input/produceFrom';
import { openInput } from '../input/range';
import { encodingOf, formatOf, type SizedJoinOptions } from './join';
import { fitted, graphOptions, type OutputFormat, roundToFrames } from './joinGraph';
import { joinParts } from './parts';

export interface SpliceVideoInput {
  inputPath: string;
  /** In milliseconds; `trimEnd` 0 means the end of the clip. */
  trimStart: number;
  trimEnd: number;
  /** In seconds. */
  actualDuration: number;
  hasAudio: boolean;
  muted: boolean;
  /** Clockwise, in multiples of 90 degrees. */
  rotation: number;
  mirrorDirection: 'none' | 'horizontal' | 'vertical' | 'both';
  filterCommand?: string | null;
  /** In percent; 100 by default. */
  filterIntensity?: number;
}

export interface SpliceOptions extends SizedJoinOptions {
  videos: SpliceVideoInput[];
}

/** The part of a clip to keep, in seconds. */
function keptRange({ trimStart, trimEnd, actualDuration }: SpliceVideoInput) {
  const isWithin = trimEnd > 0 && trimEnd / 1000 <= actualDuration;
  const end = isWithin ? trimEnd / 1000 : actualDuration;
  const start = trimStart > 0 && trimStart / 1000 < end ? trimStart / 1000 : 0;
  return { start, length: Math.max(0.1, end - start) };
}

/** `input` is the clip limited to the range to keep. */
function spliceGraphs(clip: SpliceVideoInput, input: MediaInput, format: OutputFormat): string[] {
  const { mirrorDirection: mirror } = clip;
  const turns = (((clip.rotation / 90) % 4) + 4) % 4;
  const filter = blendWithOriginal(clip.filterCommand, clip.filterIntensity);
  const picture = [
    ...normalizeVideoFilters(input, { fps: format.fps }),
    ...Array<string>(turns).fill('transpose=clock'),
    ...(mirror === 'horizontal' || mirror === 'both' ? ['hflip'] : []),
    ...(mirror === 'vertical' || mirror === 'both' ? ['vflip'] : []),
    ...(filter ? [filter] : []),
    fitted(format),
  ];
  const sounds = clip.hasAudio && !clip.muted ? input.sounds : [];
  return [
    withoutRotationTag(`[0:v]${picture.join(',')}[v]`, input),
    `${normalizeAudioChain({ ...input, sounds }, 0)}[a]`,
  ];
}

/** Writes the trimmed clip in the common output format. */
async function writePart(
  clip: SpliceVideoInput,
  path: string,
  added: string[],
  options: SpliceOptions,
): Promise<void> {
  const format = formatOf(options);
  const { start, length } = keptRange(clip);
  // Rounds the duration, because a clip may end between two frames.
  const range = { start, length: roundToFrames(length, format) };
  const write = (input: MediaInput, filterCommand = clip.filterCommand) =>
    produce(
      path,
      (output) => [
        ...openInput(input),
        ...graphOptions(spliceGraphs({ ...clip, filterCommand }, input, format)),
        ...['-map', '[v]', '-map', '[a]', ...encodingOf(options), ...added, output],
      ],
      options,
    );
  await withRange(await describeInput(clip.inputPath), range, options, (part) => {
    const input = { ...part, range };
    return write(input).catch((error) => {
      if (!lacksEq(error)) throw error;
      return write(input, buildPresetFilterCommand(clip.filterCommand));
    });
  });
}

/** Joins clips after trimming, rotating and filtering them. */
export async function spliceVideos(options: SpliceOptions): Promise<void> {
  if (options.videos.length < 2) throw new Error('至少需要2个视频才能拼接');
  await joinParts(
    options.videos.map((clip) => ({
      seconds: roundToFrames(keptRange(clip).length, formatOf(options)),
      write: (path, added, run) => writePart(clip, path, added, { ...options, ...run }),
    })),
    options,
  );
}

/** Some builds of FFmpeg lack the "eq" filter, which the presets use. */
const lacksEq = (error: unknown): boolean =>
  error instanceof FFmpegError && /No such filter: 'eq'/.test(error.message);
