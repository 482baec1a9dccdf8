import { extensionOf } from './names';

const inMp4 = /^(h264|hevc|vp9|av1|aac|mp3|flac)$/;
/** Cameras write it, and players of their files know it. */
const inMovToo = /^pcm_s(16|24)[lb]e$/;

/** Whether players open the codec in that file. The muxers of MP4 and MOV take many more. */
export function playsIn(path: string, codec: string): boolean {
  const extension = extensionOf(path).toLowerCase();
  if (!/^\.(mp4|m4v|mov)$/.test(extension)) return true;
  return inMp4.test(codec) || (extension === '.mov' && inMovToo.test(codec));
}
