import { extractSegmentThumbnail } from '@/media/service';
import { chosenFrame } from '../common/chosenFrame';
import { type ExportJob, saveToPhotoAlbum } from '../common/VideoExport';
import type { VideoTool } from '../common/VideoTool';

export const imageJob = (tool: VideoTool): ExportJob => ({
  name: 'exported_image',
  extension: '.jpg',
  make: ({ inputPath, outputPath }) =>
    extractSegmentThumbnail(inputPath, outputPath, chosenFrame(tool), 2),
  deliver: (path) => saveToPhotoAlbum(path, 'photo'),
});
