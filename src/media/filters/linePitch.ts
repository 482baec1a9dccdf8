import { ffmpeg } from '../runner';
import { drawtext } from './drawtext';

/** Font size of the measurement. */
const SIZE = 100;

const look = { fontsize: SIZE, x: 0, y: 0, box: 1, boxcolor: 'white', fontcolor: 'white' };

/**
 * Measures how far apart FFmpeg draws the lines of a text, in font sizes. By default, newer versions
 * take the distance that the font suggests, and older ones the height of the tallest letter.
 */
export async function linePitchOf(text: string): Promise<number> {
  const lines = text.split('\n').length;
  if (lines < 2) return 1;
  // The text once and twice: the difference is the height of its lines.
  const graph = [
    `color=black:s=16x${4 * lines * SIZE},split[a][b]`,
    `[a]${drawtext(text, look)},bbox[once]`,
    `[b]${drawtext(`${text}\n${text}`, look)},bbox[twice]`,
    '[once][twice]hstack',
  ].join(';');
  const run = await ffmpeg.run([
    ...['-filter_complex', graph, '-frames:v', '1', '-f', 'null', '-'],
  ]);
  const heights = [...run.output.matchAll(/bbox.* h:(\d+)/g)].map(([, height]) => Number(height));
  const pitch = (Math.max(...heights) - Math.min(...heights)) / lines / SIZE;
  return pitch > 0 ? pitch : 1;
}
