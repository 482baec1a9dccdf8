import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { imageJob } from './imageJob';

/** Saves the frame at the playhead as a picture. */
export const VideoExportImageScreen = videoToolScreen(
  { frames: { prefix: 'image' } },
  ({ tool }) => (
    <VideoToolFrame
      tool={tool}
      title="导出图片"
      exportTitle="图片导出中"
      onExport={() => tool.export(imageJob(tool.preview.currentTime))}
      panelHeight={84}
    >
      <ToolThumbnailBar tool={tool} />
    </VideoToolFrame>
  ),
);
