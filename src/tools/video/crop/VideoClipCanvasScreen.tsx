/*
 * Lets the user drag a crop box over the video, pick its ratio and choose the range of time to
 * keep, then exports both in one job. The range and the box are created once and hold the choices
 * for as long as the screen is mounted. The player reports its progress to the range, and the
 * export reads the range and the box when the user starts it. The ratio tiles and the overlay
 * share the box, so a ratio picked in the tiles also applies to the overlay.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { videoPlayerEvent } from '@/media/player';
import { CropBox } from '@/tools/common/crop/CropBox';
import { CropOverlay } from '@/tools/common/crop/CropOverlay';
import type { CropRatio } from '@/tools/common/crop/cropArea';
import { RatioTiles } from '@/tools/common/crop/RatioTiles';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { ToolTrimBar } from '../common/ToolTrimBar';
import type { VideoPreview } from '../common/VideoPreview';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { cropJob } from './cropJob';

/**
 * Width and height are proportions and not pixels. The free choice has none, which is written as 0
 * by 0.
 */
const CROP_RATIOS: CropRatio[] = [
  { id: 'free', label: '自由', icon: 'free', width: 0, height: 0 },
  { id: '1:1', label: '1:1', icon: 'square', width: 1, height: 1 },
  { id: '9:16', label: '9:16', icon: 'portrait', width: 9, height: 16 },
  { id: '16:9', label: '16:9', icon: 'landscape', width: 16, height: 9 },
  { id: '3:4', label: '3:4', icon: 'custom', width: 3, height: 4 },
];

/** Crops the picture and trims the duration. */
export const VideoClipCanvasScreen = videoToolScreen(
  { frames: { prefix: 'crop', at: 'middle' } },
  ({ tool }) => {
    const { preview } = tool;
    const [range] = useState(() => new TrimRange(preview));
    // The size is passed as a function because the box is created only once. A plain value would
    // stay that of the first render.
    const [box] = useState(() => new CropBox(() => preview.videoSize, CROP_RATIOS));
    return (
      <VideoToolFrame
        tool={tool}
        title="裁切画面"
        exportTitle="画面裁切中"
        onExport={() => tool.export(cropJob(range, box.area), range.validationError)}
        player={{ onProgress: range.follow, onEnd: range.restart }}
        overlay={<BoxOverlay preview={preview} box={box} />}
        panelHeight={220}
      >
        <ToolTrimBar tool={tool} range={range} />
        <RatioTiles
          ratios={box.ratios}
          selectedRatio={box.selectedRatio}
          onSelectRatio={box.selectRatio}
        />
      </VideoToolFrame>
    );
  },
);

/** An observer of its own, so that dragging only renders this component. */
const BoxOverlay = observer(({ preview, box }: { preview: VideoPreview; box: CropBox }) => {
  // Remembers whether the video was paused before the touch, so that a tap works as a toggle: it
  // plays a paused video and leaves a playing one paused. This needs the overlay to call
  // onDragStart before onTap.
  const wasPaused = useRef(true);
  const hold = () => {
    // Must be read before the pause, or a tap on a playing video would start it again.
    wasPaused.current = preview.isPaused;
    videoPlayerEvent.pause();
  };
  return (
    <CropOverlay
      stageSize={preview.stageSize}
      pictureSize={preview.videoSize}
      cropArea={box.area}
      ratio={box.selectedRatio}
      hasCentre={preview.hasPlayed}
      onCropChange={box.draw}
      onDragStart={hold}
      onTap={() => wasPaused.current && videoPlayerEvent.play()}
    />
  );
});
