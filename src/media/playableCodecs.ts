import { extensionOf } from './names';

const everywhere = /^(h264|hevc|vp9|av1|aac|mp3|flac)$/;
/** Cameras write sound without any compression, and players of their files know it. */
const alsoIn: Record<string, RegExp> = {
  '.mov': /^pcm_s(16|24)[lb]e$/,
  '.mkv': /^(vp8|opus|vorbis|pcm_s(16|24)le)$/,
};

/** Whether players open the codec in that file. The muxers of MP4, MOV and MKV take many more. */
export function playsIn(path: string, codec: string): boolean {
  const extension = extensionOf(path).toLowerCase();
  if (!/^\.(mp4|m4v|mov|mkv)$/.test(extension)) return true;
  return everywhere.test(codec) || !!alsoIn[extension]?.test(codec);
}
