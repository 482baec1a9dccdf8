import { fileSystem } from '@/platform/fileSystem';
import { decimal } from '../decimal';
import { aac } from '../encoders';
import { type ExecuteOptions, execute, produce, startingNow } from '../execute';
import { unlink, writeFile } from '../files';
import { WorkFiles } from '../WorkFiles';
import type { JoinOptions } from './join';

/** Every input of a graph holds its frames until the run ends: some 60 MB for a clip in full HD. */
export const MAX_OPEN_CLIPS = 10;

interface Part {
  /** Whole frames. */
  seconds: number;
  /** `output` ends its command. */
  write(output: string[], run: ExecuteOptions): Promise<void>;
}

/** Writes the parts one by one, and puts them end to end without encoding their pictures again. */
export async function joinParts(parts: Part[], options: JoinOptions): Promise<void> {
  const run = startingNow(options);
  const folder = new WorkFiles().path('joined_parts');
  const list: string[] = [];
  let finished = 0;
  try {
    await fileSystem.makeFolder(folder);
    for (const [i, { seconds, write }] of parts.entries()) {
      // Compressed sound has silence at both ends, which would add up from joint to joint.
      await write(['-c:a', 'pcm_s16le', '-y', `${folder}/part_${i}.mov`], {
        ...run,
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
      { ...run, onProgress: undefined },
    );
  } finally {
    await unlink(folder).catch(() => {});
  }
}

export interface PartCommand {
  /** Whole frames. */
  seconds: number;
  /** All but the output's path. */
  args: string[];
}

/** For a join of any number of clips; a single command writes the result itself. */
export function produceInParts(commands: PartCommand[], options: JoinOptions): Promise<void> {
  if (commands.length === 1) {
    return produce(options.outputPath, (output) => [...commands[0]!.args, '-y', output], options);
  }
  return joinParts(
    commands.map(({ seconds, args }) => ({
      seconds,
      write: (output, run) => execute([...args, ...output], run),
    })),
    options,
  );
}
