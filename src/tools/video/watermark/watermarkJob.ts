import {
  addImageWatermark,
  addTextWatermark,
  buildFloatWatermarkFilter,
  buildFullscreenWatermarkFilter,
  buildImageWatermarkFilter,
  buildTextWatermarkFilter,
  type ImageWatermark,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { WatermarkConfigs, WatermarkType } from './configs';

type TextType = Exclude<WatermarkType, 'image'>;

const name = 'watermark_video';

function buildCurrentWatermarkFilter(
  type: TextType,
  configs: WatermarkConfigs,
  { width, height }: Size,
): string {
  if (type === 'text') return buildTextWatermarkFilter(configs.text, width, height);
  if (type === 'float') return buildFloatWatermarkFilter(configs.float, height);
  return buildFullscreenWatermarkFilter(configs.fullscreen, width, height);
}

export const textWatermarkJob = (type: TextType, configs: WatermarkConfigs): ExportJob => ({
  name,
  async make(files) {
    const { picture } = files.input;
    const watermarkFilter = picture && buildCurrentWatermarkFilter(type, configs, picture);
    if (!watermarkFilter) throw new ExportNotice('生成水印失败');
    await addTextWatermark({ ...files, watermarkFilter, useComplexFilter: type === 'fullscreen' });
  },
});

/** Takes the video and the picture, in this order. A probe is the second choice for its size: it misses a photo's turn. */
export const imageWatermarkJob = (mark: ImageWatermark, measuring: Promise<Size>): ExportJob => ({
  name,
  async make(files) {
    const { path, picture } = files.inputs[1]!;
    const measured = await measuring;
    const { width: imageWidth, height: imageHeight } = hasSize(measured)
      ? measured
      : (picture ?? noSize);
    const { width, height } = files.input.picture ?? noSize;
    await addImageWatermark({
      ...{ ...files, imagePath: path, isAnimated: picture?.codec === 'gif' },
      watermarkFilter: buildImageWatermarkFilter(
        { ...mark, imageWidth, imageHeight },
        width,
        height,
      ),
    });
  },
});
