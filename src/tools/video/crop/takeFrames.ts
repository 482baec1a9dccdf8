import { extractVideoFrames } from '@/media/service';
import { FRAME_COUNT, FRAME_QUALITY, type FramesJob } from '../common/VideoFrames';

/** The frame in the middle of each eighth, several at once. */
export const takeMiddleFrames = async (job: FramesJob): Promise<void> => {
  await extractVideoFrames({
    inputPath: job.inputPath,
    outputDir: job.folder,
    frameCount: FRAME_COUNT,
    duration: job.duration,
    quality: FRAME_QUALITY,
    shouldContinue: job.isWanted,
    onFrameExtracted: (_, path) => job.add(path),
  });
};
