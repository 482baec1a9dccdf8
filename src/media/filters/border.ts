export interface VideoBorderSettings {
  type: 'solid' | 'mirror' | 'frame';
  /** Integer, in pixels. */
  width: number;
  color: string;
}

/**
 * Width of the border as rendered. A mirrored one is limited to half of the picture, or FFmpeg
 * fails.
 */
export const drawnBorderWidth = (
  { type, width }: VideoBorderSettings,
  videoWidth: number,
  videoHeight: number,
): number =>
  type === 'mirror' ? Math.min(width, Math.floor(Math.min(videoWidth, videoHeight) / 2)) : width;

export const frameLineColor = (color: string): string =>
  color === '#000000' ? '#FFFFFF' : '#000000';

/** Filter that adds a border to a video of this size; null if there is none. */
export function buildVideoBorderFilter(
  settings: VideoBorderSettings,
  videoWidth: number,
  videoHeight: number,
): string | null {
  const { type, color } = settings;
  const border = drawnBorderWidth(settings, videoWidth, videoHeight);
  if (!border || !videoWidth) return null;
  const solid = `pad=${videoWidth + 2 * border}:${videoHeight + 2 * border}:${border}:${border}:${color}`;
  if (type === 'solid') return solid;
  if (type === 'mirror') {
    return `fillborders=left=${border}:right=${border}:top=${border}:bottom=${border}:mode=mirror`;
  }
  if (type !== 'frame') return null;
  const line = Math.max(2, Math.floor(border * 0.1));
  const place = `x=${border - line}:y=${border - line}`;
  const size = `w=${videoWidth + 2 * line}:h=${videoHeight + 2 * line}`;
  return `${solid},drawbox=${place}:${size}:color=${frameLineColor(color)}:t=${line}`;
}
