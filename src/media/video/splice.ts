import { decimal } from '../decimal';
import { execute, FFmpegError } from '../execute';
import { atIntensity, buildPresetFilterCommand } from '../filters/preset';
import { describeInput, type MediaInput } from '../input/describeInput';
import { pictureOpening, SILENCE, soundOpening } from '../input/openings';
import { withSeekable } from '../input/produceFrom';
import { encodingOf, formatOf, type JoinOptions } from './join';
import { fitted, inWholeFrames, type OutputFormat } from './joinGraph';
import { joinParts } from './parts';

export interface SpliceVideoInput {
  inputPath: string;
  /** Milliseconds; an end of 0 is the clip's own. */
  trimStart: number;
  trimEnd: number;
  /** Seconds. */
  actualDuration: number;
  hasAudio: boolean;
  muted: boolean;
  /** Degrees clockwise, in quarter turns. */
  rotation: number;
  mirrorDirection: 'none' | 'horizontal' | 'vertical' | 'both';
  filterCommand?: string | null;
  /** Percent; 100 when left out. */
  filterIntensity?: number;
}

export interface SpliceOptions extends JoinOptions {
  videos: SpliceVideoInput[];
}

/** What is kept of a clip, in seconds. */
function keptRange({ trimStart, trimEnd, actualDuration }: SpliceVideoInput) {
  const isWithin = trimEnd > 0 && trimEnd / 1000 <= actualDuration;
  const end = isWithin ? trimEnd / 1000 : actualDuration;
  const start = trimStart > 0 && trimStart / 1000 < end ? trimStart / 1000 : 0;
  return { start, length: Math.max(0.1, end - start) };
}

function spliceGraph(clip: SpliceVideoInput, input: MediaInput, format: OutputFormat): string {
  const { mirrorDirection: mirror } = clip;
  const turns = (((clip.rotation / 90) % 4) + 4) % 4;
  const length = decimal(inWholeFrames(keptRange(clip).length, format));
  const filter = atIntensity(clip.filterCommand, clip.filterIntensity);
  const picture = [
    ...pictureOpening(input),
    ...Array<string>(turns).fill('transpose=clock'),
    ...(mirror === 'horizontal' || mirror === 'both' ? ['hflip'] : []),
    ...(mirror === 'vertical' || mirror === 'both' ? ['vflip'] : []),
    ...(filter ? [filter] : []),
    ...[fitted(input, format), 'tpad=stop=-1:stop_mode=clone', `trim=duration=${length}`],
  ];
  const sound = clip.hasAudio && !clip.muted ? `${soundOpening(input, 0)},apad` : SILENCE;
  return `[0:v]${picture.join(',')}[v];${sound},atrim=duration=${length}[a]`;
}

/** Writes what is kept of one clip in the format of the whole. */
async function writePart(
  clip: SpliceVideoInput,
  output: string[],
  options: SpliceOptions,
): Promise<void> {
  const { start } = keptRange(clip);
  const write = (input: MediaInput, filterCommand = clip.filterCommand) =>
    execute(
      [
        ...['-ss', decimal(start), '-i', input.path],
        ...['-filter_complex', spliceGraph({ ...clip, filterCommand }, input, formatOf(options))],
        ...['-map', '[v]', '-map', '[a]', ...encodingOf(options), ...output],
      ],
      options,
    );
  await withSeekable(await describeInput(clip.inputPath), options, (input) =>
    write(input).catch((error) => {
      if (!lacksEq(error)) throw error;
      return write(input, buildPresetFilterCommand(clip.filterCommand));
    }),
  );
}

/** Joins trimmed, turned and filtered clips. */
export async function spliceVideos(options: SpliceOptions): Promise<void> {
  if (options.videos.length < 2) throw new Error('至少需要2个视频才能拼接');
  await joinParts(
    options.videos.map((clip) => ({
      seconds: inWholeFrames(keptRange(clip).length, formatOf(options)),
      write: (output, run) => writePart(clip, output, { ...options, ...run }),
    })),
    options,
  );
}

/** Some builds of FFmpeg come without this one filter, which the presets use. */
const lacksEq = (error: unknown): boolean =>
  error instanceof FFmpegError && /No such filter: 'eq'/.test(error.message);
