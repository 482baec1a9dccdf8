/*
 * Lets the user choose a filter for a picture, see it over the picture and export the result. One
 * FilterSettings object links the parts: the panel and the overlay both receive it, and pressing
 * export builds a job from it. Export needs the extension of the source, so it stays disabled
 * until there is one.
 */
import { useState } from 'react';
import { toUri } from '@/media';
import { FilterOverlay } from '@/tools/common/filters/FilterOverlay';
import { FilterPanel } from '@/tools/common/filters/FilterPanel';
import { FilterSettings } from '@/tools/common/filters/FilterSettings';
import { IMAGE_FILTER_PRESETS } from '@/tools/common/filters/imagePresets';
import { imageFilterLayers } from '@/tools/common/filters/previewLayerRules';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { ImageToolFrame } from '../common/ImageToolFrame';
import { imageToolScreen } from '../common/imageToolScreen';
import { filterJob } from './filterJob';

/** Applies a filter preset or manual adjustments to a picture. */
export const ImageFilterScreen = imageToolScreen(
  { permission: askForAlbum(1500), copy: { prefix: 'temp_image_filter' } },
  ({ tool }) => {
    // The initialiser function runs only on the first render. Building the settings anew on each
    // render would lose the user's choice.
    const [settings] = useState(() => new FilterSettings(imageFilterLayers));
    const { input, source } = tool;
    return (
      <ImageToolFrame
        tool={tool}
        title="图片滤镜"
        exportTitle="滤镜处理中"
        exportDisabled={!source}
        onExport={() => source && tool.export(filterJob(settings, source.extension))}
        stage={{ pictureOverlay: <FilterOverlay settings={settings} /> }}
        panelHeight={178}
      >
        <FilterPanel
          settings={settings}
          presets={IMAGE_FILTER_PRESETS}
          thumbnailUri={input && toUri(input.uri)}
        />
      </ImageToolFrame>
    );
  },
);
