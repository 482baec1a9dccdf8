import {
  HD_TAGS,
  isUntaggedHd,
  JPEG_COLORS,
  ON_WHITE,
} from '../../../src/platform/mediaStreams.ts';
import { probe } from '../ffmpeg/probe.ts';
import { derivedFiles } from './derivedFiles.ts';
import { toneMappingOf } from './toneMapping.ts';

/** They are spared the probe, which takes as long as the picture itself. */
const neverHdr = /\.(jpe?g|png|gif|webp|bmp)$/i;

/** By the aspect as shown, since the pixels of a video need not be square. */
const small = ["scale=360:'max(2,round(180/dar)*2)'", 'setsar=1'];

/** A JPEG has no transparency, so these are laid on white. */
const mayBeTransparent = /\.(png|gif|webp|tiff?|ico)$/i;

/** A small still picture of a video or photo. */
export const thumbnailOf = derivedFiles({
  name: 'thumbnails',
  extension: '.jpg',
  // A list that opens asks for dozens.
  atOnce: 4,
  // With more, each reads a frame of its own before the first one comes out: three times the work.
  input: ['-threads', '1'],
  async options(source) {
    const found = neverHdr.test(source) ? null : await probe(source);
    const video = found?.streams.find(({ codec_type }) => codec_type === 'video');
    const filters = [
      ...(video && isUntaggedHd(video) ? [HD_TAGS] : []),
      ...small,
      ...(mayBeTransparent.test(source) ? [ON_WHITE] : await toneMappingOf(video)),
      JPEG_COLORS,
    ];
    return ['-frames:v', '1', '-vf', filters.join(','), '-q:v', '4'];
  },
});
