import { decimal } from '../decimal';
import { ffmpeg } from '../runner';
import { drawtext, hexColor } from './drawtext';

/** Where FFmpeg draws the background of a text, in pixels from the text's position. */
export interface TextBox {
  x: number;
  y: number;
  width: number;
  height: number;
}

export const BOX_BORDER = 8;
const MARGIN = 50;

/** Measures the background of a text, which depends on the font and on FFmpeg's version. */
export async function measureTextBox(
  text: string,
  size: { fontsize: number; line_spacing: number },
  { width, height }: { width: number; height: number },
): Promise<TextBox | undefined> {
  const white = { fontcolor: 'white', box: 1, boxcolor: 'white', boxborderw: BOX_BORDER };
  const graph = [
    `color=black:s=${width + 2 * MARGIN}x${height + 2 * MARGIN}`,
    drawtext(text, { ...size, x: MARGIN, y: MARGIN, ...white }),
    'bbox',
  ].join(',');
  const run = await ffmpeg.run([
    ...['-filter_complex', graph, '-frames:v', '1', '-f', 'null', '-'],
  ]);
  const [, x, y, w, h] =
    /x1:(\d+) .*y1:(\d+) .*w:(\d+) h:(\d+)/.exec(run.output)?.map(Number) ?? [];
  return x && y && w && h ? { x: x - MARGIN, y: y - MARGIN, width: w, height: h } : undefined;
}

/**
 * Filters that draw a box with round corners, which FFmpeg's `drawtext` cannot. The first one takes
 * the picture. `x` is an expression.
 */
export function roundedBox(
  { width, height }: TextBox,
  { x, y }: { x: string; y: number },
  { color, alpha, radius }: { color: string; alpha: string; radius: number },
): string {
  const round = decimal(Math.min(radius, width / 2, height / 2));
  /** How far a pixel lies outside of the part between the centres of the corners. */
  const beyond = (at: string, side: number) =>
    `max(0,abs(${at}+0.5-${side / 2})-${side / 2}+${round})`;
  const distance = `hypot(${beyond('X', width)},${beyond('Y', height)})`;
  return [
    'null[picture]',
    [
      `color=${hexColor(color)}:s=${width}x${height},trim=end_frame=1,format=rgba`,
      `geq=r='r(X,Y)':g='g(X,Y)':b='b(X,Y)':a='255*${alpha}*clip(${round}+0.5-${distance},0,1)'[box]`,
    ].join(','),
    `[picture][box]overlay=${x}:${y}:format=rgb`,
  ].join(';');
}
