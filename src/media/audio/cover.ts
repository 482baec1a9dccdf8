import type { MediaInput } from '../input/describeInput';

/** MP3 and FLAC hold pictures of these kinds. */
const KEPT = ['mjpeg', 'png'];

/** What becomes of the picture beside a sound: a cover is copied, since FFmpeg would make a huge PNG of it. */
export const coverOptions = ({ picture, cover }: MediaInput): string[] =>
  !picture && KEPT.includes(cover ?? '') ? ['-c:v', 'copy'] : ['-vn'];
