export interface GifResolution {
  id: string;
  /** Width in pixels; the height keeps the aspect ratio. */
  width: number;
  label: string;
  description: string;
}

const resolution = (width: number, description: string): GifResolution => ({
  id: `${width}`,
  width,
  label: `${width}PX`,
  description,
});

export const GIF_RESOLUTIONS: readonly GifResolution[] = [
  resolution(240, '标清'),
  resolution(320, '准高清'),
  resolution(640, '高清'),
  resolution(960, '超清'),
  resolution(1280, '专业场景'),
];

/** The highest resolution that does not enlarge a source of this width, which is 0 until known. */
export const resolutionFor = (sourceWidth: number): GifResolution =>
  GIF_RESOLUTIONS.findLast(({ width }) => !sourceWidth || width <= sourceWidth) ??
  GIF_RESOLUTIONS[0]!;
