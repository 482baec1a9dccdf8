/*
 * Connects the controls, the preview and the export through a single state, `settings`. The panel
 * replaces it, the overlay redraws the border at once, and an export builds its job from the
 * current value.
 */
import { useState } from 'react';
import { drivenPlayer, PreviewPlayBar } from '../common/PreviewPlayBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { BorderPanel, DEFAULT_BORDER } from './BorderPanel';
import { BorderPreview } from './BorderPreview';
import { borderJob } from './borderJob';

/** Adds a plain, mirrored or framed border to a video. */
export const VideoBorderScreen = videoToolScreen({}, ({ tool }) => {
  const { preview } = tool;
  // Their widths give the scale of the overlay: a video 1920 pixels wide that is shown 360 points
  // wide has 0.1875 points per pixel.
  const { videoSize, fittedSize } = preview;
  // A width of 0 makes `export` receive a message asking for a width along with the job; any other
  // width passes undefined.
  const [settings, setSettings] = useState(DEFAULT_BORDER);
  return (
    <VideoToolFrame
      tool={tool}
      title="视频添加边框"
      exportTitle="边框处理中"
      onExport={() =>
        tool.export(borderJob(settings), settings.width ? undefined : '请设置边框宽度')
      }
      player={drivenPlayer(preview)}
      loadingText="视频加载中..."
      pictureOverlay={
        <BorderPreview
          settings={settings}
          videoSize={videoSize}
          scale={fittedSize.width / videoSize.width}
        />
      }
      panelHeight={276}
    >
      <PreviewPlayBar preview={preview} />
      <BorderPanel settings={settings} onChange={setSettings} />
    </VideoToolFrame>
  );
});
