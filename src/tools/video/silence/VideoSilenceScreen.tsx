/*
 * Plays the chosen video without sound above a seek bar with thumbnails, so the preview already
 * matches the result. The export runs a fixed job that takes no settings from here.
 */
import { VideoSeekBar } from '../common/VideoSeekBar';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { silenceJob } from './silenceJob';

export const VideoSilenceScreen = videoToolScreen({ frames: { prefix: 'silence' } }, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="去除原声"
    exportTitle="原声去除中"
    onExport={() => tool.export(silenceJob)}
    player={{ muted: true }}
    panelHeight={74}
  >
    <ToolThumbnailBar tool={tool} Bar={VideoSeekBar} />
  </VideoToolFrame>
));
