/*
 * Re-encodes a video at one of the fixed quality levels and rejects the result unless it is
 * smaller than the source. The level supplies the sound's bitrate and perhaps a width, while the
 * picture's bitrate also depends on that of the source.
 */
import { compressVideo, stat } from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { calculateOriginalBitrate, chooseVideoBitrate } from './bitrates';
import { COMPRESSION_QUALITIES } from './qualities';

/** Returns the size in bytes, or 0 if it cannot be read. */
const sizeOf = (path: string): Promise<number> => stat(path).catch(() => 0);

export const compressJob = (level: number): ExportJob => ({
  name: 'compressed_video',
  keepsLength: true,
  failure: '压缩失败',
  async make({ inputPath, outputPath, input, ...files }) {
    const quality = COMPRESSION_QUALITIES[level];
    if (!quality) throw new ExportNotice('压缩配置错误');
    const originalSize = await sizeOf(inputPath);
    const videoBitrate = chooseVideoBitrate(
      quality,
      calculateOriginalBitrate(originalSize, input.duration),
    );
    await compressVideo({
      ...files,
      inputPath,
      outputPath,
      videoBitrate,
      audioBitrate: quality.audioBitrate,
      width: quality.targetWidth,
    });
    // A source size of 0 means unknown, and no output could be smaller than that, so the
    // comparison is skipped. A result of equal size is rejected too.
    if (!originalSize || (await sizeOf(outputPath)) < originalSize) return;
    throw new ExportNotice('原视频体积已很小，无需压缩', 'info');
  },
});
