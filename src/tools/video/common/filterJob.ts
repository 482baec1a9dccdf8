import { applyVideoFilter } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';

/** An export that applies video filters. With null, the video is saved unchanged. */
export const filterJob = (name: string, filterCommand: string | null): ExportJob => ({
  name,
  keepsLength: true,
  failure: '导出失败，请重试',
  make: (files) => applyVideoFilter({ ...files, filterCommand }),
});
