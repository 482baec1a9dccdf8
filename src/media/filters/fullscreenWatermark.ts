import { drawtext, sized } from './drawtext';
import { inMatrix, type MarkText, type OverlayOptions } from './watermark';
import { computeFullscreenWatermarkPositions, marksOfDensity } from './watermarkPositions';

export interface FullscreenWatermark extends MarkText {
  color: string;
  /** Percent. */
  opacity: number;
  /** From 1 to 5. */
  density: number;
  /** Degrees. */
  rotation: number;
  avoidCenter: boolean;
  layout?: string;
}

/** Turns white text into the wanted colour and opacity. */
function tint(color: string, opacity: number): string {
  const digits = color.replace('#', '');
  const channel = (at: number) => (Number.parseInt(digits.slice(at, at + 2), 16) / 255).toFixed(4);
  return `colorchannelmixer=rr=${channel(0)}:gg=${channel(2)}:bb=${channel(4)}:aa=${(opacity / 100).toFixed(4)}`;
}

type Layout = Pick<FullscreenWatermark, 'text' | 'density' | 'avoidCenter' | 'layout'>;

/**
 * Places the texts on a square as wide as the picture's diagonal, which still covers the picture
 * after rotation.
 */
export function layOutFullscreenWatermark(mark: Layout, width: number, height: number) {
  const diagonal = Math.ceil(Math.sqrt(width ** 2 + height ** 2));
  const side = diagonal + (diagonal % 2);
  const positions = computeFullscreenWatermarkPositions({
    layout: mark.layout,
    density: mark.density,
    avoidCenter: mark.avoidCenter,
    width: side,
    height: side,
    avoidRadiusRefMin: Math.min(width, height),
    targetCountOverride: Math.ceil((marksOfDensity(mark.density) * side ** 2) / (width * height)),
    textForRandomSeed: mark.text,
  });
  // Grows with the picture, or the texts would be invisible on a large one.
  const fontSize = Math.round(24 * Math.max(1, Math.max(width, height) / 1280));
  return { side, fontSize, positions };
}

/** Filter graph that covers the picture with texts. */
export function buildFullscreenWatermarkFilter(
  mark: FullscreenWatermark,
  width: number,
  height: number,
  options: OverlayOptions = {},
): string {
  if (!mark.text.trim() || !(width > 0) || !(height > 0)) return '';
  const { side, fontSize, positions } = layOutFullscreenWatermark(mark, width, height);
  const marks = positions.map(({ x, y }, index) => {
    const place = { x: Math.floor(x), y: Math.floor(y) };
    const options = { ...sized(fontSize, mark.linePitch), fontcolor: 'white', ...place };
    return `[wm_${index ? index - 1 : 'base'}]${drawtext(mark.text, options)}[wm_${index}]`;
  });
  const angle = (mark.rotation * Math.PI) / 180;
  const corner = `${Math.round((width - side) / 2)}:${Math.round((height - side) / 2)}`;
  return [
    // White like the text, because the smoothed edges of letters mix with this invisible colour.
    `color=s=${side}x${side}:c=white,format=rgba,colorchannelmixer=aa=0[wm_base]`,
    ...marks,
    `[wm_${positions.length - 1}]${tint(mark.color, mark.opacity)}[wm_colored]`,
    `[wm_colored]rotate=${angle}:c=none:ow=${side}:oh=${side}${inMatrix(options)}[wm_rotated]`,
    `[0:v][wm_rotated]overlay=${corner}:shortest=1,format=yuv420p`,
  ].join(';');
}
