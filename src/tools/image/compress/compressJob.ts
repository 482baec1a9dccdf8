import { copyAtomically, fitInto, jpegQuantiser, stat, unlink } from '@/media';
import type { ExportFiles, ExportJob } from '@/tools/common/export/exportJob';
import { produceStill } from '../common/still';
import { type CompressionQuality, scaleOf } from './qualities';

/** Compressing an already small file may only enlarge it and reduce its quality. */
async function isNoGain({ input, outputPath }: ExportFiles, level: CompressionQuality) {
  const { picture, path } = input;
  if (!picture || scaleOf(level, picture) < 1) return false;
  const [before, after] = await Promise.all([stat(path).catch(() => Infinity), stat(outputPath)]);
  return after >= before;
}

/**
 * `sourceExtension` is the one of the source's actual format. The source itself is saved if the
 * result isn't smaller.
 */
export function compressJob(level: CompressionQuality, sourceExtension: string): ExportJob {
  const { maxSide, quality } = level;
  const filters = maxSide ? [fitInto(`min(${maxSide},iw)`, `min(${maxSide},ih)`)] : [];
  return {
    name: 'compressed_image',
    failure: '压缩失败',
    commandFailure: '压缩失败，请重试',
    async make(files) {
      files.setProgress(30);
      await produceStill(files, { filters, encoding: ['-q:v', jpegQuantiser(quality)] });
      if (!(await isNoGain(files, level))) return;
      await unlink(files.outputPath);
      await copyAtomically(files.inputPath, files.changeExtension(sourceExtension));
    },
  };
}
