import { useRef, useState } from 'react';
import { videoPlayerEvent } from '@/media';
import { AspectRatioSelector } from '../common/crop/AspectRatioSelector';
import { CropBox } from '../common/crop/CropBox';
import { CropOverlay } from '../common/crop/CropOverlay';
import { ToolTrimBar } from '../common/trim/ToolTrimBar';
import { TrimRange } from '../common/trim/TrimRange';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { cropJob } from './cropJob';
import { takeMiddleFrames } from './takeFrames';

/** Keeps a part of the picture and a part of the time. */
export const VideoClipCanvasScreen = videoToolScreen(
  { frames: 'crop', takeFrames: takeMiddleFrames },
  ({ tool }) => {
    const [range] = useState(() => new TrimRange(tool));
    const [box] = useState(() => new CropBox(tool));
    const { stageSize, videoSize } = tool;

    const wasPaused = useRef(true);
    const hold = () => {
      wasPaused.current = tool.isPaused;
      videoPlayerEvent.pause();
    };
    return (
      <VideoToolFrame
        tool={tool}
        title="裁切画面"
        exportTitle="画面裁切中"
        onExport={() => tool.export(cropJob(tool, range, box), range.objection)}
        player={{ onProgress: range.follow, onEnd: range.restart }}
        overlay={
          <CropOverlay
            containerWidth={stageSize.width}
            containerHeight={stageSize.height}
            videoWidth={videoSize.width}
            videoHeight={videoSize.height}
            cropArea={box.area}
            hasCentre={tool.hasPlayed}
            onCropChange={box.draw}
            onDragStart={hold}
            onTap={() => wasPaused.current && videoPlayerEvent.play()}
          />
        }
        panelHeight={220}
      >
        <ToolTrimBar tool={tool} range={range} />
        <AspectRatioSelector selectedRatio={box.selectedRatio} onSelectRatio={box.selectRatio} />
      </VideoToolFrame>
    );
  },
);
