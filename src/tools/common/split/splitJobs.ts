import { checkAndCreateDir, exists, produce } from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import {
  type ExportFiles,
  type ExportJob,
  ExportNotice,
  throwIfStorageFull,
} from '../export/exportJob';
import type { Segment } from './SplitPoints';

interface SplitOptions<T> {
  /** Start of the folder's name. The folder is deleted when the tool is closed. */
  name: string;
  /**
   * Cuts the segments into the folder `files.outputPath`. Returns all of them; those that failed
   * have no path.
   */
  cut(files: ExportFiles): Promise<T[]>;
  /** Called with the segments, unless all of them failed. */
  onCut(run: T[]): void;
}

export const splitJob = <T extends Segment>({
  name,
  cut,
  onCut,
}: SplitOptions<T>): ExportJob<T[]> => ({
  name,
  extension: '',
  failure: '分割失败',
  async make(files) {
    await checkAndCreateDir(files.outputPath);
    return cut(files);
  },
  async deliver(_, { made: run }) {
    const count = run.filter(({ outputPath }) => outputPath).length;
    if (!count) throw new ExportNotice('分割失败');
    onCut(run);
    return `成功分割成 ${count} 个片段`;
  },
});

interface SaveOptions<T> {
  save(segment: T): Promise<unknown>;
  success(count: number): string;
  /** Converts a segment before it is saved; may write into the folder `files.outputPath`. */
  prepare?(segment: T, files: ExportFiles): Promise<T>;
}

/** Saves every segment that has a file. Those that fail are skipped and not counted. */
export const saveEachJob = <T extends Segment>(
  segments: readonly T[],
  { save, success, prepare = async (segment) => segment }: SaveOptions<T>,
): ExportJob<T[]> => ({
  name: 'saved_segments',
  extension: '',
  madeFrom: segments.map(({ outputPath }) => outputPath),
  async make(files) {
    await checkAndCreateDir(files.outputPath);
    const prepared: T[] = [];
    for (const [place, segment] of segments.entries()) {
      if (segment.outputPath && !files.signal.aborted) {
        await prepare(segment, files).then((one) => prepared.push(one), throwIfStorageFull);
      }
      files.setProgress(Math.floor(((place + 1) / segments.length) * 100));
    }
    return prepared;
  },
  async deliver(_, { made }) {
    let count = 0;
    for (const segment of made) {
      await save(segment).then(
        () => count++,
        (error) => throwIfStorageFull(error, count ? success(count) : ''),
      );
    }
    if (!count) throw new ExportNotice('保存失败');
    return success(count);
  },
});

/** Joins files that have the same encoding; by default, the streams are copied. */
export async function concatSegments(
  paths: string[],
  files: ExportFiles,
  codecs = ['-c', 'copy'],
): Promise<void> {
  // If a file is missing, FFmpeg stops there and still reports success.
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
