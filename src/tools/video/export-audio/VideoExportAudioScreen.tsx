import { getAndroidPublicDownloadDescription } from '@/media';
import { PanelNote } from '../common/PanelNote';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { audioJob } from './audioJob';

/** Saves the sound of a video as MP3. */
export const VideoExportAudioScreen = videoToolScreen({}, ({ tool }) => (
  <VideoToolFrame
    tool={tool}
    title="提取音频"
    exportTitle="音频提取中"
    onExport={() => tool.export(audioJob)}
    panelHeight={45}
  >
    <PanelNote text={getAndroidPublicDownloadDescription('audio')} />
  </VideoToolFrame>
));
