import { decimal } from '../decimal';
import { alphaOf, drawtext, hexColor, inTrueColors, sized } from './drawtext';
import type { MarkText } from './watermark';

export interface FloatWatermark extends MarkText {
  /** For a picture with a height of 720 pixels; scaled for others. */
  fontSize: number;
  color: string;
  /** Percent. */
  opacity: number;
  speed: number;
  trajectory: string;
  /** Fades the text by `fadeRange` percent and back, once per pass over the picture. */
  fadeOpacity?: boolean;
  fadeRange?: number;
}

export const legSeconds = (speed: number): number => 11 - speed;

/**
 * Position of the text at time t. Commas in expressions are escaped, or they would end the filter.
 */
function pathOf(trajectory: string, speed: number): { x: string; y: string } {
  const across = `mod(${decimal(speed * 50)}*t\\,W+tw)`;
  const down = `'mod(${decimal(speed * 50)}*t\\,H+th)-th'`;
  const [centreX, centreY] = ['(W-tw)/2', '(H-th)/2'];
  const turn = (divisor: number) => `${decimal(speed / divisor)}*t`;
  // Not beyond the edges; a text that is longer than the picture shows both its ends in turn.
  const reach = (whole: string, own: string, share: number) =>
    `min(${whole}/${share}\\,abs(${whole}-${own})/2)`;
  switch (trajectory) {
    case 'left-to-right':
      return { x: `'${across}-tw'`, y: centreY };
    case 'top-to-bottom':
      return { x: centreX, y: down };
    case 'top-left-to-bottom-right':
      return { x: `'${across}-tw'`, y: down };
    case 'top-right-to-bottom-left':
      return { x: `'W-${across}'`, y: down };
    case 'random':
      return {
        x: `'${centreX}+${reach('W', 'tw', 3)}*sin(${turn(4)})*cos(${turn(6)})'`,
        y: `'${centreY}+${reach('H', 'th', 3)}*sin(${turn(5)})*sin(${turn(7)})'`,
      };
    default:
      return {
        x: `'${centreX}+${reach('W', 'tw', 4)}*sin(${turn(5)})'`,
        y: `'${centreY}+${reach('H', 'th', 4)}*cos(${turn(5)})'`,
      };
  }
}

/** Filter for a text that moves across the picture. */
export function buildFloatWatermarkFilter(mark: FloatWatermark, height: number): string {
  if (!mark.text.trim()) return '';
  const depth = mark.fadeOpacity ? (mark.fadeRange ?? 0) / 100 : 0;
  const text = drawtext(mark.text, {
    ...sized(Math.floor((mark.fontSize * height) / 720), mark.linePitch),
    fontcolor: `${hexColor(mark.color)}@${alphaOf(mark.opacity)}`,
    ...pathOf(mark.trajectory, mark.speed),
    ...(depth > 0 && {
      alpha: `'1-${decimal(depth)}*(1-cos(2*PI*t/${legSeconds(mark.speed)}))/2'`,
    }),
  });
  return inTrueColors(text, mark.color);
}
