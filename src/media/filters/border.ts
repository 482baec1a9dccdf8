export interface VideoBorderSettings {
  type: 'solid' | 'mirror' | 'frame';
  /** Whole pixels. */
  width: number;
  color: string;
}

/** A border around a video of the given size; null when there is none to draw. */
export function buildVideoBorderFilter(
  { type, width: border, color }: VideoBorderSettings,
  videoWidth: number,
  videoHeight: number,
): string | null {
  if (!border || !videoWidth) return null;
  const solid = `pad=${videoWidth + 2 * border}:${videoHeight + 2 * border}:${border}:${border}:${color}`;
  if (type === 'solid') return solid;
  if (type === 'mirror') {
    return `fillborders=left=${border}:right=${border}:top=${border}:bottom=${border}:mode=mirror`;
  }
  if (type !== 'frame') return null;
  const line = Math.max(2, Math.floor(border * 0.1));
  const lineColor = color === '#000000' ? '#FFFFFF' : '#000000';
  const place = `x=${border - line}:y=${border - line}`;
  const size = `w=${videoWidth + 2 * line}:h=${videoHeight + 2 * line}`;
  return `${solid},drawbox=${place}:${size}:color=${lineColor}:t=${line}`;
}
