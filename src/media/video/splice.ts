import { decimal } from '../decimal';
import { execute, FFmpegError, produce } from '../execute';
import { unlink, writeFile } from '../files';
import { buildPresetFilterCommand } from '../filters/preset';
import { fileSystem } from '../phone';
import { ffmpeg } from '../runner';
import { encodingOf, frameOf, type JoinOptions } from './join';
import { type Frame, fitted } from './joinGraph';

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
}

export interface SpliceOptions extends JoinOptions {
  videos: SpliceVideoInput[];
}

/** What is kept of a clip, in seconds. */
export function keptRange({ trimStart, trimEnd, actualDuration }: SpliceVideoInput) {
  const isWithin = trimEnd > 0 && trimEnd / 1000 <= actualDuration;
  const end = isWithin ? trimEnd / 1000 : actualDuration;
  const start = trimStart > 0 && trimStart / 1000 < end ? trimStart / 1000 : 0;
  return { start, length: Math.max(0.1, end - start) };
}

export function spliceGraph(clip: SpliceVideoInput, frame: Frame): string {
  const { mirrorDirection: mirror } = clip;
  const turns = (((clip.rotation / 90) % 4) + 4) % 4;
  const picture = [
    ...Array<string>(turns).fill('transpose=clock'),
    ...(mirror === 'horizontal' || mirror === 'both' ? ['hflip'] : []),
    ...(mirror === 'vertical' || mirror === 'both' ? ['vflip'] : []),
    ...(clip.filterCommand ? [clip.filterCommand] : []),
    ...[fitted(frame), 'format=yuv420p', 'tpad=stop=-1:stop_mode=clone'],
  ];
  const sound =
    clip.hasAudio && !clip.muted
      ? '[0:a]aresample=44100,aformat=channel_layouts=stereo,apad'
      : 'anullsrc=channel_layout=stereo:sample_rate=44100';
  return `[0:v]${picture.join(',')}[v];${sound}[a]`;
}

/** Joins trimmed, turned and filtered clips. */
export async function spliceVideos(options: SpliceOptions): Promise<void> {
  const { videos, outputPath, onProgress } = options;
  if (videos.length < 2) throw new Error('至少需要2个视频才能拼接');
  const since = ffmpeg.moment();
  const folder = `${fileSystem.constants.cacheDir}/splice_seg_${Date.now()}`;
  const ranges = videos.map(keptRange);
  const total = ranges.reduce((sum, { length }) => sum + length * 1000, 0);
  let finished = 0;
  try {
    await fileSystem.makeFolder(folder);
    for (const [i, clip] of videos.entries()) {
      const { start, length } = ranges[i]!;
      const write = (filterCommand = clip.filterCommand) =>
        execute(
          [
            ...['-ss', decimal(start), '-i', clip.inputPath],
            ...['-filter_complex', spliceGraph({ ...clip, filterCommand }, frameOf(options))],
            ...['-map', '[v]', '-map', '[a]', '-t', decimal(length)],
            ...[...encodingOf(options), '-y', `${folder}/part_${i}.mp4`],
          ],
          { since, onProgress: (time) => onProgress?.(Math.min(total, finished + time)) },
        );
      await write().catch((error) => {
        if (!lacksEq(error)) throw error;
        return write(buildPresetFilterCommand(clip.filterCommand));
      });
      finished += length * 1000;
    }
    const list = `${folder}/list.txt`;
    await writeFile(list, videos.map((_, i) => `file part_${i}.mp4\n`).join(''));
    await produce(
      outputPath,
      (output) => ['-f', 'concat', '-safe', '0', '-i', list, '-c', 'copy', '-y', output],
      { since },
    );
  } finally {
    await unlink(folder).catch(() => {});
  }
}

/** Some builds of FFmpeg come without this one filter, which the presets use. */
const lacksEq = (error: unknown): boolean =>
  error instanceof FFmpegError && /No such filter: 'eq'/.test(error.message);
