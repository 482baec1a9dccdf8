import {
  buildPhotoAdjustmentFilter,
  buildPresetFilterCommand,
  copyAtomically,
  type StillOptions,
} from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { FilterSettings } from '@/tools/common/filters/FilterSettings';
import { produceStill, rejectIncompletePicture } from '../common/still';

/** Bypasses the alpha channel, because some filters drop it and others add their grain to it. */
const keepingAlpha = (chain: string): string =>
  `format=rgba,split[colour][alpha];[alpha]alphaextract[mask];[colour]${chain},format=rgba[filtered];[filtered][mask]alphamerge`;

/**
 * By default, FFmpeg keeps full chroma after an RGB filter, and buffers another copy of the picture
 * to optimise the code tables. A photo of 48 megapixels would then need more than 1 GB.
 */
function leanJpeg({ mode, preset, intensity, adjustments }: FilterSettings): StillOptions {
  const format = 'yuvj420p';
  const chain =
    mode === 'preset'
      ? buildPresetFilterCommand(preset.filter, intensity, format)!
      : buildPhotoAdjustmentFilter(adjustments, format);
  return {
    filters: [`format=${format}`, chain],
    encoding: ['-q:v', '2', '-pix_fmt', format, '-huffman', 'default', '-threads', '1'],
  };
}

/** Copies the file if the settings don't change anything. */
export function filterJob(settings: FilterSettings, sourceExtension: string): ExportJob {
  const { chain } = settings;
  const keepsFormat = !chain || ['.png', '.webp'].includes(sourceExtension);
  return {
    name: 'image_filtered',
    extension: keepsFormat ? sourceExtension : '.jpg',
    commandFailure: '导出失败，请重试',
    async make(files) {
      files.setProgress(30);
      if (!chain) {
        await rejectIncompletePicture(files.input, files.signal);
        return copyAtomically(files.inputPath, files.outputPath);
      }
      const filters = [files.input.picture?.hasAlpha ? keepingAlpha(chain) : chain];
      return produceStill(files, keepsFormat ? { filters } : leanJpeg(settings));
    },
  };
}
