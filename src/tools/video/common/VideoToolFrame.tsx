import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { ToolFrame, type ToolFrameProps, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { VideoStage, type VideoStageProps } from './VideoStage';
import type { VideoTool } from './VideoTool';

interface VideoToolFrameProps extends ToolFrameProps, Omit<VideoStageProps, 'preview'> {
  tool: VideoTool;
  exportTitle: string;
  onExport(): void;
  /** Height of the panel while it is still empty, which keeps the preview from resizing later. */
  panelHeight?: number;
}

/**
 * The layout of a tool for one video: a preview, and a panel with the children once the video is
 * loaded.
 */
export const VideoToolFrame = observer((props: VideoToolFrameProps) => {
  const { player, overlay, pictureOverlay, loadingText, panelHeight, children, ...frame } = props;
  const { tool, onExport } = frame;
  const { preview } = tool;
  // What is exported may change while the tap waits for the video's duration.
  const latestExport = useRef(onExport);
  latestExport.current = onExport;
  return (
    <ToolFrame
      picker={{ assetType: 'Videos' }}
      {...frame}
      onExport={() => tool.startExport(() => latestExport.current())}
    >
      <VideoStage
        preview={preview}
        player={player}
        overlay={overlay}
        pictureOverlay={pictureOverlay}
        loadingText={loadingText}
      />
      <ToolPanel height={panelHeight} isReady={preview.isLoaded}>
        {children}
      </ToolPanel>
    </ToolFrame>
  );
});
