/*
 * Screen that exports a steadier copy of a video; there is nothing to set, so its panel holds just
 * a note and the button runs a fixed job.
 */
import { PanelNote } from '../common/PanelNote';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { stabilizeJob } from './stabilizeJob';

export const VideoStabilizeScreen = videoToolScreen({}, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="视频防抖"
    exportTitle="防抖处理中"
    onExport={() => tool.export(stabilizeJob)}
    panelHeight={45}
  >
    <PanelNote text="导出后画面抖动将减轻" />
  </VideoToolFrame>
));
