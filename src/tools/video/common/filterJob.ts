import { applyVideoFilter } from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';

/** Runs the picture through a chain of filters; without one the video is saved as it is. */
export const filterJob = (name: string, filterCommand: string | null): ExportJob => ({
  name,
  failure: '导出失败，请重试',
  make: (files) => applyVideoFilter({ ...files, filterCommand }),
});
