import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame, type ToolFrameProps, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { ImageStage, type ImageStageProps } from './ImageStage';
import type { ImageTool } from './ImageTool';

interface ImageToolFrameProps extends ToolFrameProps {
  tool: ImageTool;
  /** Props of the `ImageStage`; false for a tool that renders its own stage among its children. */
  stage?: Omit<ImageStageProps, 'tool'> | false;
  /** Height of the panel while it is still empty, which keeps the preview from resizing later. */
  panelHeight?: number;
}

/**
 * The layout of a tool for one picture: a preview, and a panel with the children once the picture
 * is loaded.
 */
export const ImageToolFrame = observer((props: ImageToolFrameProps) => {
  const { stage, panelHeight, children, ...frame } = props;
  const { tool } = frame;
  return (
    <ToolFrame
      picker={{ assetType: 'Photos' }}
      {...frame}
      exportDisabled={frame.exportDisabled || !tool.hasPicture}
    >
      {stage === false ? (
        children
      ) : (
        <>
          <View style={controlStyles.stage}>
            <ImageStage {...stage} tool={tool} />
          </View>
          <ToolPanel height={panelHeight} isReady={tool.isLoaded}>
            {children}
          </ToolPanel>
        </>
      )}
    </ToolFrame>
  );
});
