import { observer } from 'mobx-react-lite';
import { ToolFrame, type ToolFrameProps, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { VideoStage, type VideoStageProps } from './VideoStage';
import type { VideoTool } from './VideoTool';

interface VideoToolFrameProps extends ToolFrameProps, Omit<VideoStageProps, 'preview'> {
  tool: VideoTool;
  exportTitle: string;
  onExport(): void;
  /** Kept from the start, so that the preview does not jump when the panel fills. */
  panelHeight?: number;
}

/** A tool for one video: its preview, and its children in the panel below once the video is there. */
export const VideoToolFrame = observer((props: VideoToolFrameProps) => {
  const { player, overlay, pictureOverlay, loadingText, panelHeight, children, ...frame } = props;
  const { preview } = frame.tool;
  return (
    <ToolFrame picker={{ assetType: 'Videos' }} {...frame}>
      <VideoStage {...{ preview, player, overlay, pictureOverlay, loadingText }} />
      <ToolPanel height={panelHeight} isReady={preview.isLoaded}>
        {children}
      </ToolPanel>
    </ToolFrame>
  );
});
