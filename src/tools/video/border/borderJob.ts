/*
 * Turns border settings into an export job. When it runs, it builds a filter for the size of the
 * input and applies it to the files.
 */
import {
  applyVideoFilter,
  buildVideoBorderFilter,
  floorToEven,
  inTrueColors,
  type VideoBorderSettings,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { noSize } from '@/tools/common/geometry';

export const borderJob = (settings: VideoBorderSettings): ExportJob => ({
  name: 'video_border',
  keepsLength: true,
  failure: '导出失败，请重试',
  async make(files) {
    // Odd dimensions are rounded down before the border is added.
    const { width, height } = files.input.picture ?? noSize;
    const border = buildVideoBorderFilter(settings, floorToEven(width), floorToEven(height));
    // Without a filter there is nothing to apply, so the export ends with a notice.
    if (!border) throw new ExportNotice('无法生成边框效果');
    // A mirrored border does not use the chosen colour, so its filter skips the colour step.
    const filterCommand =
      settings.type === 'mirror' ? border : inTrueColors(border, settings.color);
    await applyVideoFilter({ ...files, filterCommand });
  },
});
