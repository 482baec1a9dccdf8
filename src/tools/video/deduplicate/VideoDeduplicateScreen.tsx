/*
 * Offers a single action without settings, which runs `deduplicateJob` on the open video, and
 * shows a note that its length and sound stay the same.
 */
import { PanelNote } from '../common/PanelNote';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { deduplicateJob } from './deduplicateJob';

export const VideoDeduplicateScreen = videoToolScreen({}, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="去除重复帧"
    exportTitle="重复帧去除中"
    onExport={() => tool.export(deduplicateJob)}
    panelHeight={45}
  >
    <PanelNote text="去除重复的画面帧，时长和声音不变" />
  </VideoToolFrame>
));
