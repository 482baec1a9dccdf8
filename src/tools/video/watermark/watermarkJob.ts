import {
  addImageWatermark,
  addTextWatermark,
  buildFloatWatermarkFilter,
  buildFullscreenWatermarkFilter,
  buildImageWatermarkFilter,
  buildTextWatermarkFilter,
  type ImageWatermark,
  isAnimation,
  linePitchOf,
  type MediaInput,
  matrixOf,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { WatermarkConfigs, WatermarkType } from './configs';

type TextType = Exclude<WatermarkType, 'image'>;

const name = 'watermark_video';

function buildCurrentWatermarkFilter(
  type: TextType,
  configs: WatermarkConfigs,
  input: MediaInput,
): string {
  const { width, height } = input.picture ?? noSize;
  if (type === 'text') return buildTextWatermarkFilter(configs.text, width, height);
  if (type === 'float') return buildFloatWatermarkFilter(configs.float, height);
  const colors = { matrix: matrixOf(input) };
  return buildFullscreenWatermarkFilter(configs.fullscreen, width, height, colors);
}

export const textWatermarkJob = (type: TextType, configs: WatermarkConfigs): ExportJob => ({
  name,
  keepsLength: true,
  async make(files) {
    const linePitch = await linePitchOf(configs[type].text);
    const measured = { ...configs, [type]: { ...configs[type], linePitch } };
    const watermarkFilter = buildCurrentWatermarkFilter(type, measured, files.input);
    if (!watermarkFilter) throw new ExportNotice('生成水印失败');
    await addTextWatermark({ ...files, watermarkFilter, useComplexFilter: type === 'fullscreen' });
  },
});

/**
 * Its inputs are the video and the picture. The measured size is preferred, because FFprobe ignores
 * a photo's EXIF orientation.
 */
export const imageWatermarkJob = (mark: ImageWatermark, measuring: Promise<Size>): ExportJob => ({
  name,
  keepsLength: true,
  async make(files) {
    const { path, picture, profile } = files.inputs[1]!;
    const measured = await measuring;
    const { width: imageWidth, height: imageHeight } = hasSize(measured)
      ? measured
      : (picture ?? noSize);
    const { width, height } = files.input.picture ?? noSize;
    const isAnimated = isAnimation(files.inputs[1]!);
    await addImageWatermark({
      ...files,
      imagePath: path,
      isAnimated,
      watermarkFilter: buildImageWatermarkFilter(
        { ...mark, imageWidth, imageHeight },
        width,
        height,
        { matrix: matrixOf(files.input), isAnimated, toSrgb: profile?.toSrgb },
      ),
    });
  },
});
