import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { coverJob } from './coverJob';

/** Makes the frame at the playhead the first picture of the video. */
export const VideoCoverModifyScreen = videoToolScreen(
  { frames: { prefix: 'cover' } },
  ({ tool }) => (
    <VideoToolFrame
      tool={tool}
      title="修改封面"
      exportTitle="封面修改中"
      onExport={() => tool.export(coverJob(tool.preview.currentTime))}
      panelHeight={84}
    >
      <ToolThumbnailBar tool={tool} />
    </VideoToolFrame>
  ),
);
