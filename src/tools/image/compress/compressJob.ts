import { copyAtomically, decimal, jpegQuantiser, type MediaInput, stat, unlink } from '@/media';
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

function reducing(level: CompressionQuality, { picture }: MediaInput): string[] {
  const scale = picture ? scaleOf(level, picture) : 1;
  const side = (length: string) => `'max(1,round(${length}*${decimal(scale)}))'`;
  return scale < 1 ? [`scale=${side('iw')}:${side('ih')}`, 'setsar=1'] : [];
}

/**
 * `sourceExtension` is the one of the source's actual format. The source itself is saved if the
 * result isn't smaller.
 */
export function compressJob(level: CompressionQuality, sourceExtension: string): ExportJob {
  return {
    name: 'compressed_image',
    failure: '压缩失败',
    commandFailure: '压缩失败，请重试',
    async make(files) {
      files.setProgress(30);
      const encoding = ['-q:v', jpegQuantiser(level.quality)];
      await produceStill(files, { filters: reducing(level, files.input), encoding });
      if (!(await isNoGain(files, level))) return;
      await unlink(files.outputPath);
      await copyAtomically(files.inputPath, files.changeExtension(sourceExtension));
    },
  };
}
