import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame, type ToolFrameProps, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { ImageStage, type ImageStageProps } from './ImageStage';
import type { ImageTool } from './ImageTool';

interface ImageToolFrameProps extends ToolFrameProps {
  tool: ImageTool;
  /** False for a tool that lays out its children itself, an `ImageStage` among them. */
  stage?: Omit<ImageStageProps, 'tool'> | false;
  /** Kept from the start, so that the preview does not jump when the panel fills. */
  panelHeight?: number;
}

/** A tool for one picture: its preview, and its children in the panel below once the picture is there. */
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
