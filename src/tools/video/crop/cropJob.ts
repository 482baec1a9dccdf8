import { cancelAllFFmpegSessions, cropAndTrimVideo, describeVideo } from '@/media/service';
import type { CropBox } from '../common/crop/CropBox';
import type { Size } from '../common/geometry';
import type { TrimRange } from '../common/trim/TrimRange';
import type { ExportJob } from '../common/VideoExport';
import type { VideoTool } from '../common/VideoTool';

/** What was cancelled needs a moment to end. */
const WIND_DOWN_MS = 220;

/** Players stretch pixels that are not square; FFmpeg crops the picture as it is stored. */
async function storedSize(path: string, shown: Size): Promise<Size> {
  const { width, height, isTurned } = await describeVideo(path);
  if (!width || !height) return shown;
  return isTurned ? { width: height, height: width } : { width, height };
}

export const cropJob = (tool: VideoTool, range: TrimRange, box: CropBox): ExportJob => ({
  name: 'cropped_video',
  length: range.length,
  async prepare() {
    tool.frames?.stop();
    cancelAllFFmpegSessions();
    await new Promise<void>((resolve) => setTimeout(resolve, WIND_DOWN_MS));
  },
  make: async (files) =>
    cropAndTrimVideo({
      ...files,
      cropArea: box.area,
      videoSize: await storedSize(files.inputPath, tool.videoSize),
      trimStartTime: range.startTime,
      trimEndTime: range.endTime,
    }),
});
