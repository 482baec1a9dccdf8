import {
  buildPhotoAdjustmentFilter,
  buildPresetFilterCommand,
  copyAtomically,
  type StillOptions,
} from '@/media';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { FilterSettings } from '@/tools/common/filters/FilterSettings';
import { produceStill, refuseBroken } from '../common/still';

/** Some filters drop the transparency and others put their grain into it, so it goes round them. */
const keepingAlpha = (chain: string): string =>
  `format=rgba,split[colour][alpha];[alpha]alphaextract[mask];[colour]${chain},format=rgba[filtered];[filtered][mask]alphamerge`;

/**
 * Left to itself FFmpeg keeps every pixel's colour behind an RGB filter, and holds the whole picture
 * once more to find the best code tables: a photo of 48 million pixels then takes over a gigabyte.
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

/** When the settings change nothing, the file itself is saved. */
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
        await refuseBroken(files.input, files.signal);
        return copyAtomically(files.inputPath, files.outputPath);
      }
      const filters = [files.input.picture?.hasAlpha ? keepingAlpha(chain) : chain];
      return produceStill(files, keepsFormat ? { filters } : leanJpeg(settings));
    },
  };
}
