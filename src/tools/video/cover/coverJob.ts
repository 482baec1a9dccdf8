import { extractSegmentThumbnail, produce, unlink } from '@/media/service';
import { workPath } from '../../workFiles';
import { chosenFrame } from '../common/chosenFrame';
import { usualEncoding } from '../common/encoding';
import type { ExportJob } from '../common/VideoExport';
import type { VideoTool } from '../common/VideoTool';

/**
 * Shows the picture in place of the first frame. A cover picture beside the video would be lost on most ways
 * to others, and encoders take it for a second video. They take even sizes only.
 */
const coverFilter = "[0:v][1:v]overlay=enable='eq(n,0)',crop=trunc(iw/2)*2:trunc(ih/2)*2[out]";

export const coverArguments = (input: string, picture: string, output: string): string[] => [
  ...['-i', input, '-i', picture, '-filter_complex', coverFilter],
  ...['-map', '[out]', '-map', '0:a?', ...usualEncoding(), '-y', output],
];

export const coverJob = (tool: VideoTool): ExportJob => ({
  name: 'covered_video',
  async make({ inputPath, outputPath, ...files }) {
    const picture = workPath('covered_video', '.jpg');
    try {
      await extractSegmentThumbnail(inputPath, picture, chosenFrame(tool), 2);
      await produce(outputPath, (output) => coverArguments(inputPath, picture, output), files);
    } finally {
      await unlink(picture);
    }
  },
});
