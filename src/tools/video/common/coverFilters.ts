import type { MediaInput } from '@/media';

/**
 * Filters for a frame that was extracted as a JPEG and covers the first one. It has the video's own
 * colours, but newer versions of FFmpeg would take them for a JPEG's and convert them, and would turn
 * the whole video into the full range of a JPEG.
 */
export const coverFilters = ({ picture }: MediaInput): string =>
  [
    ...(picture?.colorSpace && !picture.isPlanarRgb
      ? [`setparams=colorspace=${picture.colorSpace}`]
      : []),
    'scale=out_range=tv',
  ].join(',');
