import { compressVideo, getMediaDuration, stat, unlink } from '@/media/service';
import { type ExportJob, ExportNotice } from '../common/VideoExport';
import type { VideoTool } from '../common/VideoTool';
import { calculateOriginalBitrate, chooseVideoBitrate } from './bitrates';
import { COMPRESSION_QUALITIES } from './qualities';

/** Bytes; 0 when it cannot be read. */
export const sizeOf = (path: string): Promise<number> => stat(path).catch(() => 0);

export const compressJob = (tool: VideoTool, level: number): ExportJob => ({
  name: 'compressed_video',
  failure: '压缩失败',
  async make({ inputPath, outputPath, ...files }) {
    const quality = COMPRESSION_QUALITIES[level];
    if (!quality) throw new ExportNotice('压缩配置错误');
    const originalSize = await sizeOf(inputPath);
    const seconds = tool.duration || (await getMediaDuration(inputPath));
    const videoBitrate = chooseVideoBitrate(
      quality,
      calculateOriginalBitrate(originalSize, seconds),
    );
    await compressVideo({
      ...{ ...files, inputPath, outputPath, videoBitrate },
      audioBitrate: quality.audioBitrate,
      width: quality.targetWidth,
    });
    if (!originalSize || (await sizeOf(outputPath)) < originalSize) return;
    await unlink(outputPath);
    throw new ExportNotice('原视频体积已很小，无需压缩', 'info');
  },
});
