import { conversionTo } from '@/media';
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
    const keepsFrames = extension === '.webp' && files.input.picture?.codec === 'gif';
    const options = { ...conversionTo(extension, files.input), keepsFrames };
    await produceStill(files, options, () => files.setProgress(50));
  },
});
