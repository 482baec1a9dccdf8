/*
 * Mirrors the preview with a view transform and the exported file with mirrorJob, so the preview
 * needs no processed video.
 */
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { mirrorJob } from './mirrorJob';

/**
 * Must show the same flip as the filter in mirrorJob, or the preview would differ from the result.
 */
const flipped = { transform: [{ scaleX: -1 }] };

/** Mirrors a video horizontally. */
export const VideoMirrorScreen = videoToolScreen({}, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="视频镜像"
    exportTitle="视频镜像中"
    onExport={() => tool.export(mirrorJob)}
    player={{ pictureStyle: flipped }}
  />
));
