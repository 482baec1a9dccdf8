/*
 * Lets the user draw rectangles on the preview and pixelates them in the export. The areas live in
 * one PictureAreas, which the editor on the picture shows, useUnexported looks at and the export
 * reads when it starts. Without an area, the export is given a request to select one.
 */
import { useState } from 'react';
import { useUnexported } from '@/tools/common/frame/useUnexported';
import { AreaEditor } from '../common/areas/AreaEditor';
import { PictureAreas } from '../common/areas/PictureAreas';
import { PanelNote } from '../common/PanelNote';
import { drivenPlayer, PreviewPlayBar } from '../common/PreviewPlayBar';
import { VideoSeekBar } from '../common/VideoSeekBar';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';
import { mosaicJob } from './mosaicJob';

/** Pixelates rectangular areas for the whole duration of a video. */
export const VideoWMScreen = videoToolScreen({ frames: { prefix: 'mosaic' } }, ({ tool }) => {
  const { preview } = tool;
  // The initializer creates the areas once per mounted screen. The size is passed as a function,
  // so that a later change of the fitted picture is seen.
  const [areas] = useState(() => new PictureAreas(() => preview.fittedSize));
  // Both functions come from one call, so leaving and exporting refer to the same areas.
  const { beforeBack, runExport } = useUnexported(() => areas.items);
  return (
    <VideoToolFrame
      tool={tool}
      title="视频马赛克"
      exportTitle="马赛克处理中"
      beforeBack={beforeBack}
      onExport={() =>
        runExport(() =>
          tool.export(
            mosaicJob(areas.items),
            areas.items.length ? undefined : '请先框选马赛克区域',
          ),
        )
      }
      player={drivenPlayer(preview)}
      pictureOverlay={<AreaEditor areas={areas} size={preview.fittedSize} />}
      panelHeight={168}
    >
      <PreviewPlayBar preview={preview} autoPlay={false} />
      <ToolThumbnailBar tool={tool} Bar={VideoSeekBar} />
      <PanelNote text="在画面上拖动，框选要打码的区域" />
    </VideoToolFrame>
  );
});
