import {
  HD_TAGS,
  isUntaggedHd,
  JPEG_COLORS,
  ON_WHITE,
} from '../../../src/platform/mediaStreams.ts';
import { probe } from '../ffmpeg/probe.ts';
import { derivedFiles } from './derivedFiles.ts';
import { toneMappingOf } from './toneMapping.ts';

/** These skip ffprobe, which takes as long as the thumbnail itself. */
const neverHdr = /\.(jpe?g|png|gif|webp|bmp)$/i;

/** Scaled by the display aspect ratio, since a video's pixels may not be square. */
const small = ["scale=360:'max(2,round(180/dar)*2)'", 'setsar=1'];

/** Placed on white, because JPEG has no transparency. */
const mayBeTransparent = /\.(png|gif|webp|tiff?|ico)$/i;

/** A small JPEG of a photo or of a video's first frame. */
export const thumbnailOf = derivedFiles({
  name: 'thumbnails',
  extension: '.jpg',
  // An opening list requests dozens.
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
