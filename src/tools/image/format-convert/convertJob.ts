/*
 * Builds the job that converts a picture to the given format and delivers it to the album.
 */
import { conversionTo, isAnimation } from '@/media';
import { fileStamp } from '@/services/formatters';
import { toAlbum } from '@/tools/common/export/deliveries';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { produceStill } from '../common/still';
import type { ImageFormatConfig } from './formats';

export const convertJob = ({ extension }: ImageFormatConfig): ExportJob => ({
  name: '图片转格式',
  stamp: fileStamp(),
  extension,
  failure: '转换失败',
  deliver: toAlbum({ type: 'photo', failure: '转换成功，但保存到相册失败' }),
  async make(files) {
    files.setProgress(20);
    // The encoding is taken out of the options so that the loop arguments can be appended to it.
    const { encoding = [], ...options } = conversionTo(extension, files.input);
    // Both conditions matter: a still picture has no further frames, and the other targets hold
    // just the first.
    const keepsFrames = /^\.(gif|webp)$/.test(extension) && isAnimation(files.input);
    // By default, FFmpeg's WebP plays only once.
    const loop = keepsFrames ? ['-loop', '0'] : [];
    await produceStill(files, { ...options, encoding: [...encoding, ...loop], keepsFrames }, () =>
      files.setProgress(50),
    );
  },
});
