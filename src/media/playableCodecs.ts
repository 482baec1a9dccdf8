import type { InputPicture } from './input/streams';
import { extensionOf } from './names';

interface Input {
  picture?: Pick<InputPicture, 'codec' | 'pixelFormat' | 'lacksTimestamps'> &
    Partial<Pick<InputPicture, 'onBlack'>>;
}

const everywhere = /^(h264|hevc|vp9|av1|aac|mp3|flac)$/;
/** Cameras write uncompressed sound, which players support in these files. */
const alsoIn: Record<string, RegExp> = {
  '.mov': /^pcm_s(16|24)[lb]e$/,
  '.mkv': /^(vp8|opus|vorbis|pcm_s(16|24)le)$/,
};

/**
 * Returns whether players support the codec in that file. The muxers for MP4, MOV and MKV accept
 * many more.
 */
export function playsIn(path: string, codec: string): boolean {
  const extension = extensionOf(path).toLowerCase();
  if (!/^\.(mp4|m4v|mov|mkv)$/.test(extension)) return true;
  return everywhere.test(codec) || !!alsoIn[extension]?.test(codec);
}

/**
 * Returns whether phones play the input's picture without encoding it again. Their decoders only
 * support 4:2:0, and for H.264 only eight bits.
 */
export function picturePlaysIn(path: string, { picture }: Input): boolean {
  const { codec = '', pixelFormat = '', lacksTimestamps, onBlack = [] } = picture ?? {};
  const isSupported = codec === 'h264' ? /^yuvj?420p$/ : /^yuvj?420p(10le)?$/;
  return (
    !lacksTimestamps && !onBlack.length && playsIn(path, codec) && isSupported.test(pixelFormat)
  );
}

/**
 * Options for copying the picture to this file. In an MP4 or MOV, FFmpeg tags HEVC by default as
 * "hev1", which Apple's players refuse.
 */
export const copyPicture = (path: string, { picture }: Input): string[] => [
  ...['-map', '0:V:0', '-c:v', 'copy'],
  ...(picture?.codec === 'hevc' && /\.(mp4|m4v|mov)$/i.test(path) ? ['-tag:v', 'hvc1'] : []),
];
