import { fileSystem } from '@/platform/fileSystem';
import { decimal } from '../decimal';
import { aac } from '../encoders';
import { type ExecuteOptions, produce } from '../execute';
import { unlink, writeFile } from '../files';
import { WorkFiles } from '../WorkFiles';
import type { JoinOptions } from './join';

/**
 * Maximum number of inputs per graph. Each keeps its frames until the run ends: about 60 MB for
 * full HD.
 */
export const MAX_OPEN_CLIPS = 10;

interface Part {
  /** A whole number of frames. */
  seconds: number;
  /** Writes the part to this path, with these options before it. */
  write(path: string, options: string[], run: ExecuteOptions): Promise<void>;
}

/** Writes the parts one by one, and joins them without encoding the video again. */
export async function joinParts(parts: Part[], options: JoinOptions): Promise<void> {
  const folder = new WorkFiles().path('joined_parts');
  const list: string[] = [];
  let finished = 0;
  try {
    await fileSystem.makeFolder(folder);
    for (const [i, { seconds, write }] of parts.entries()) {
      // Uncompressed, because compressed sound has silence at both ends, which would add up.
      await write(`${folder}/part_${i}.mov`, ['-c:a', 'pcm_s16le', '-y'], {
        ...options,
        onWritten: undefined,
        onProgress: (time) => options.onProgress?.(finished + Math.min(time, seconds * 1000)),
      });
      finished += seconds * 1000;
      list.push(`file part_${i}.mov`, `duration ${decimal(seconds)}`);
    }
    await writeFile(`${folder}/list.txt`, list.join('\n'));
    await produce(
      options.outputPath,
      (output) => [
        ...['-f', 'concat', '-safe', '0', '-i', `${folder}/list.txt`, '-c:v', 'copy'],
        ...[...aac(options.audioBitrate ?? 128), '-y', output],
      ],
      { ...options, onProgress: undefined },
    );
  } finally {
    await unlink(folder).catch(() => {});
  }
}

export interface PartCommand {
  /** A whole number of frames. */
  seconds: number;
  /** Arguments without the output path. */
  args: string[];
}

/** Joins any number of clips. A single command writes the result directly. */
export function produceInParts(commands: PartCommand[], options: JoinOptions): Promise<void> {
  if (commands.length === 1) {
    return produce(options.outputPath, (output) => [...commands[0]!.args, '-y', output], options);
  }
  return joinParts(
    commands.map(({ seconds, args }) => ({
      seconds,
      write: (path, added, run) => produce(path, (output) => [...args, ...added, output], run),
    })),
    options,
  );
}
