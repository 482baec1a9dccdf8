/*
 * Shows a video with a live filter preview and exports it with the same filter. One settings
 * object connects the parts: the panel and the overlay both receive it, and its chain is read when
 * the export is pressed. The tool requests a single frame, which becomes the panel's thumbnail.
 */
import { useState } from 'react';
import { FilterOverlay } from '@/tools/common/filters/FilterOverlay';
import { FilterPanel } from '@/tools/common/filters/FilterPanel';
import { FilterSettings } from '@/tools/common/filters/FilterSettings';
import { FILTER_PRESETS } from '@/tools/common/filters/presets';
import { videoFilterLayers } from '@/tools/common/filters/previewLayerRules';
import { filterJob } from '../common/filterJob';
import { VideoToolFrame } from '../common/VideoToolFrame';
import { videoToolScreen } from '../common/videoToolScreen';

/** Applies a filter preset or manual adjustments to a video. */
export const VideoFilterScreen = videoToolScreen(
  { frames: { prefix: 'filter', count: 1 } },
  ({ tool }) => {
    // The initializer runs once per mount. A new object on each render would lose the chosen
    // filter.
    const [settings] = useState(() => new FilterSettings(videoFilterLayers));
    return (
      <VideoToolFrame
        tool={tool}
        title="视频滤镜"
        exportTitle="滤镜处理中"
        onExport={() => tool.export(filterJob('video_filtered', settings.chain))}
        loadingText="视频加载中..."
        pictureOverlay={<FilterOverlay settings={settings} />}
        panelHeight={178}
      >
        <FilterPanel
          settings={settings}
          presets={FILTER_PRESETS}
          thumbnailUri={tool.frames?.list[0]}
        />
      </VideoToolFrame>
    );
  },
);
