/*
 * Plays the chosen video in the shared tool frame and exports it with a fixed job, so the panel
 * needs no controls, just a note.
 */
import { PanelNote } from '../common/PanelNote';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { reverseJob } from './reverseJob';

export const VideoReverseScreen = videoToolScreen({}, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="视频倒放"
    exportTitle="视频倒放中"
    onExport={() => tool.export(reverseJob)}
    panelHeight={45}
  >
    <PanelNote text="导出后画面和声音将倒序播放" />
  </VideoToolFrame>
));
