import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { coverJob } from './coverJob';

/** Replaces the first frame of a video with the one at the playhead. */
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
