/*
 * Wraps the conversion to one format as an `ExportJob`, with the extension its result needs.
 */
import { type AudioFormatConfig, convertAudioFormat } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';

export const convertJob = ({ format, extension }: AudioFormatConfig): ExportJob => ({
  name: '音频转格式',
  extension,
  make: (files) => convertAudioFormat({ ...files, format }),
});
