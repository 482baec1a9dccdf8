/*
 * Cuts a rectangle and a range of time out of a video in a single step. The range arrives as a
 * start and a length in milliseconds and is passed on as a start and an end, so 1000 and 1500
 * become 1000 and 2500.
 */
import { cropAndTrimVideo } from '@/media';
import type { CropArea } from '@/tools/common/crop/cropArea';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';
import { VIDEO } from '@/tools/common/visit/inputKinds';

export const cropJob = ({ startTime, length }: TimeRange, cropArea: CropArea): ExportJob => ({
  name: 'cropped_video',
  length,
  async make(files) {
    const { picture } = files.input;
    // Without a picture there is no stored size that the crop area could refer to.
    if (!picture) throw new ExportNotice(VIDEO.texts.unreadable);
    await cropAndTrimVideo({
      ...files,
      cropArea,
      // FFmpeg crops the stored picture, while players stretch pixels that aren't square.
      videoSize: picture.stored,
      trimStartTime: startTime,
      trimEndTime: startTime + length,
    });
  },
});
