import type { MediaInput } from '../input/describeInput';

/** Picture codecs that MP3 and FLAC can hold. */
const KEPT = ['mjpeg', 'png'];

/**
 * Options for a sound's cover picture: copy it if possible, since FFmpeg would convert it to a huge
 * PNG.
 */
export const coverOptions = ({ picture, cover }: MediaInput): string[] =>
  !picture && KEPT.includes(cover ?? '') ? ['-c:v', 'copy'] : ['-vn'];
