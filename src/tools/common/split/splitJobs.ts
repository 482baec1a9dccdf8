import { checkAndCreateDir, exists, produce } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { type ExportFiles, type ExportJob, ExportNotice } from '../export/exportJob';
import type { Segment } from './SplitPoints';

interface SplitOptions<T> {
  /** Begins the name of the run's folder, which goes with the visit. */
  name: string;
  /** Writes into the folder `files.outputPath`, and gives every segment: a failed one without a path. */
  cut(files: ExportFiles): Promise<T[]>;
  /** Gets the run, unless nothing of it could be cut. */
  onCut(run: T[]): void;
}

export function splitJob<T extends Segment>({ name, cut, onCut }: SplitOptions<T>): ExportJob {
  let run: T[] = [];
  return {
    name,
    extension: '',
    failure: '分割失败',
    async make(files) {
      await checkAndCreateDir(files.outputPath);
      run = await cut(files);
    },
    async deliver() {
      const count = run.filter(({ outputPath }) => outputPath).length;
      if (!count) throw new ExportNotice('分割失败');
      onCut(run);
      return `成功分割成 ${count} 个片段`;
    },
  };
}

/** Saves each segment that has a file; one that fails is passed over and not counted. */
export function saveEachJob<T extends Segment>(
  segments: readonly T[],
  save: (segment: T, files: ExportFiles) => Promise<unknown>,
  success: (count: number) => string,
): ExportJob {
  let count = 0;
  return {
    name: 'saved_segments',
    async make(files) {
      for (const [place, segment] of segments.entries()) {
        if (segment.outputPath && !files.signal.aborted) {
          count += await save(segment, files).then(
            () => 1,
            () => 0,
          );
        }
        files.setProgress(Math.floor(((place + 1) / segments.length) * 100));
      }
    },
    async deliver() {
      if (!count) throw new ExportNotice('保存失败');
      return success(count);
    },
  };
}

/** Puts files of one encoding end to end, by default without encoding them anew. */
export async function concatSegments(
  paths: string[],
  files: ExportFiles,
  codecs = ['-c', 'copy'],
): Promise<void> {
  // FFmpeg ends the join at a file that has gone, and calls that a success.
  const found = await Promise.all(paths.map((path) => exists(path)));
  if (!paths.length || found.includes(false)) throw new Error('A segment is missing');
  const list = files.workPath('concat_list', '.txt');
  const lines = paths.map((path) => `file '${path.replace(/'/g, "'\\''")}'\n`);
  await fileSystem.writeText(list, lines.join(''));
  files.setProgress(50);
  await produce(
    files.outputPath,
    (output) => ['-f', 'concat', '-safe', '0', '-i', list, ...codecs, '-y', output],
    { signal: files.signal, onWritten: files.onWritten },
  );
  files.setProgress(90);
}
