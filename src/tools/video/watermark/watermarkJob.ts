/*
 * Builds the export jobs that draw a text or a picture onto a video. Nothing is measured or built
 * until a job's `make` runs; it then turns the settings and the video's size into a filter string
 * and passes that on with the job's files. Texts choose their filter by type, after their line
 * pitch is known. A picture is first made seekable, and its filter then depends on its size, its
 * repetitions and the colours of both inputs.
 */
import {
  addImageWatermark,
  addTextWatermark,
  buildFloatWatermarkFilter,
  buildFullscreenWatermarkFilter,
  buildImageWatermarkFilter,
  buildTextWatermarkFilter,
  type ImageWatermark,
  isAnimation,
  keepRepetitions,
  linePitchOf,
  type MediaInput,
  makeSeekable,
  matrixOf,
  measureBackground,
} from '@/media';
import { type ExportJob, ExportNotice } from '@/tools/common/export/exportJob';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { WatermarkConfigs, WatermarkType } from './configs';

type TextType = Exclude<WatermarkType, 'image'>;

const name = 'watermark_video';

async function buildCurrentWatermarkFilter(
  type: TextType,
  configs: WatermarkConfigs,
  input: MediaInput,
  pixelsPerPoint: number,
): Promise<string> {
  const { width, height } = input.picture ?? noSize;
  // Awaited before the branches because all three filters space their lines by it.
  const linePitch = await linePitchOf(configs[type].text);
  if (type === 'text') {
    // The radius is set in points of the preview: 5 at 2 pixels per point is 10 pixels in the
    // video.
    const cornerRadius = configs.text.backgroundRadius * pixelsPerPoint;
    const mark = { ...configs.text, linePitch, cornerRadius };
    // The measurement needs the mark with its line pitch and radius, so it comes after both are
    // added.
    const background = await measureBackground(mark, width, height);
    return buildTextWatermarkFilter({ ...mark, background }, width, height);
  }
  if (type === 'float') return buildFloatWatermarkFilter({ ...configs.float, linePitch }, height);
  const colors = { matrix: matrixOf(input) };
  const mark = { ...configs.fullscreen, linePitch };
  return buildFullscreenWatermarkFilter(mark, width, height, colors);
}

/** `pixelsPerPoint` is the size of the video relative to its preview. */
export const textWatermarkJob = (
  type: TextType,
  configs: WatermarkConfigs,
  pixelsPerPoint = 1,
): ExportJob => ({
  name,
  keepsLength: true,
  async make(files) {
    const { input } = files;
    const watermarkFilter = await buildCurrentWatermarkFilter(type, configs, input, pixelsPerPoint);
    // An empty filter ends the job here, before any rendering starts.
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
    const copy = files.workPath('animation', '.mkv');
    // The second input must be the picture. From here on, use the path returned, not that of the
    // input.
    const image = await makeSeekable(files.inputs[1]!, copy, files);
    const { path, picture, profile } = image;
    const measured = await measuring;
    // Without a measured size the probed one counts, and `noSize` if there is no picture stream
    // either.
    const { width: imageWidth, height: imageHeight } = hasSize(measured)
      ? measured
      : (picture ?? noSize);
    const { width, height } = files.input.picture ?? noSize;
    // Asks the original input, whereas the repetitions below come from the seekable result.
    const isAnimated = isAnimation(files.inputs[1]!);
    await addImageWatermark({
      ...files,
      imagePath: path,
      isAnimated,
      watermarkFilter: buildImageWatermarkFilter(
        { ...mark, imageWidth, imageHeight },
        width,
        height,
        {
          matrix: matrixOf(files.input),
          isAnimated,
          times: keepRepetitions(image),
          toSrgb: profile?.toSrgb,
        },
      ),
    });
  },
});
