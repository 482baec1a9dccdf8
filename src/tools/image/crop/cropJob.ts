import { isTransparent } from '@/media';
import type { CropArea } from '@/tools/common/crop/cropArea';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { Size } from '@/tools/common/geometry';
import { produceStill } from '../common/still';

/** The rotation is applied before mirroring. */
export interface ImageTransform {
  /** In degrees clockwise. */
  rotation: number;
  flipH: boolean;
  flipV: boolean;
}

const turns: Record<number, string[]> = {
  90: ['transpose=1'],
  180: ['transpose=1', 'transpose=1'],
  270: ['transpose=2'],
};

export const turned = ({ width, height }: Size, rotation: number): Size =>
  rotation % 180 ? { width: height, height: width } : { width, height };

export const cropInPixels = (area: CropArea, picture: Size): CropArea => ({
  x: Math.round(area.x * picture.width),
  y: Math.round(area.y * picture.height),
  width: Math.round(area.width * picture.width),
  height: Math.round(area.height * picture.height),
});

/** Format of the saved file. */
export const croppedFormat = (isClear: boolean) => (isClear ? 'PNG' : 'JPG');

/** `crop` is in pixels of the transformed picture. */
export function cropJob(crop: CropArea, { rotation, flipH, flipV }: ImageTransform): ExportJob {
  const numbers = [crop.width, crop.height, crop.x, crop.y];
  // Otherwise FFmpeg rounds to even numbers, because of a JPEG's chroma subsampling.
  const exact = numbers.some((number) => number % 2) ? ':exact=1' : '';
  const filters = [
    ...(turns[rotation] ?? []),
    ...(flipH ? ['hflip'] : []),
    ...(flipV ? ['vflip'] : []),
    `crop=${numbers.join(':')}${exact}`,
  ];
  return {
    name: 'cropped_image',
    commandFailure: '导出失败，请重试',
    async make(files) {
      files.setProgress(60);
      const isClear = await isTransparent(files.input, { signal: files.signal });
      const outputPath = files.changeExtension(`.${croppedFormat(isClear).toLowerCase()}`);
      // Keeps the transparency of a palette, too.
      const inAlpha = isClear ? ['format=rgba'] : [];
      await produceStill({ ...files, outputPath }, { filters: [...inAlpha, ...filters] });
    },
  };
}
