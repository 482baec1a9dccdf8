import { fileSystem } from '@/platform/fileSystem';
import { decimal } from '../decimal';
import { aac } from '../encoders';
import { execute, FFmpegError, produce, startingNow } from '../execute';
import { unlink, writeFile } from '../files';
import { atIntensity, buildPresetFilterCommand } from '../filters/preset';
import { describeInput, type MediaInput } from '../input/describeInput';
import { SILENCE, soundOpening } from '../input/openings';
import { withSeekable } from '../input/produceFrom';
import { encodingOf, formatOf, type JoinOptions } from './join';
import { fitted, inWholeFrames, joinOpening, type OutputFormat } from './joinGraph';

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
    ...joinOpening(input),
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
  path: string,
  options: SpliceOptions,
): Promise<void> {
  const { start } = keptRange(clip);
  const write = (input: MediaInput, filterCommand = clip.filterCommand) =>
    execute(
      [
        ...['-ss', decimal(start), '-i', input.path],
        ...['-filter_complex', spliceGraph({ ...clip, filterCommand }, input, formatOf(options))],
        ...['-map', '[v]', '-map', '[a]', ...encodingOf(options)],
        // Compressed sound has silence at both ends, which would add up from joint to joint.
        ...['-c:a', 'pcm_s16le', '-y', path],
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
  const { videos, outputPath, onProgress } = options;
  if (videos.length < 2) throw new Error('至少需要2个视频才能拼接');
  const run = startingNow(options);
  const folder = `${fileSystem.constants.cacheDir}/splice_seg_${Date.now()}`;
  const lengths = videos.map((clip) => keptRange(clip).length * 1000);
  const total = lengths.reduce((sum, length) => sum + length);
  let finished = 0;
  try {
    await fileSystem.makeFolder(folder);
    for (const [i, clip] of videos.entries()) {
      await writePart(clip, `${folder}/part_${i}.mov`, {
        ...run,
        onProgress: (time) => onProgress?.(Math.min(total, finished + time)),
      });
      finished += lengths[i]!;
    }
    const list = `${folder}/list.txt`;
    await writeFile(list, videos.map((_, i) => `file part_${i}.mov\n`).join(''));
    await produce(
      outputPath,
      (output) => [
        ...['-f', 'concat', '-safe', '0', '-i', list, '-c:v', 'copy'],
        ...[...aac(options.audioBitrate ?? 128), '-y', output],
      ],
      { ...run, onProgress: undefined },
    );
  } finally {
    await unlink(folder).catch(() => {});
  }
}

/** Some builds of FFmpeg come without this one filter, which the presets use. */
const lacksEq = (error: unknown): boolean =>
  error instanceof FFmpegError && /No such filter: 'eq'/.test(error.message);
