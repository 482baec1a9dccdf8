import { isUntaggedHd, type MediaStream } from '../../../src/platform/mediaStreams.ts';
import { HD_TAGS, JPEG_COLORS, ON_WHITE } from '../../../src/platform/videoFilters.ts';
import { kindOf } from '../album/describe.ts';
import { readPicture } from '../album/picture.ts';
import { isJpeg } from '../ffmpeg/picture.ts';
import { probe } from '../ffmpeg/probe.ts';
import { readMovieHeader } from '../movieHeader.ts';
import { derivedFiles } from './derivedFiles.ts';
import { toneMappingOf } from './toneMapping.ts';

const neverHdr = /\.(jpe?g|png|gif|webp|bmp)$/i;

/** What is known about a video's colours; ffprobe takes as long as the thumbnail itself. */
async function colorsOf(source: string): Promise<MediaStream | undefined> {
  if (neverHdr.test(source)) return undefined;
  const header = await readMovieHeader(source);
  if (header?.hasColorTags) return undefined;
  if (header?.hasColorTags === false) return { ...header, codec_type: 'video', pix_fmt: 'yuv420p' };
  return (await probe(source))?.streams.find(({ codec_type }) => codec_type === 'video');
}

const WIDTH = 360;
/** Scaled by the display aspect ratio, since a video's pixels may not be square. */
const small = [`scale=${WIDTH}:'max(2,round(${WIDTH / 2}/dar)*2)'`, 'setsar=1'];

/**
 * Decodes a large JPEG at half, a quarter or an eighth of its size: a panorama takes a third of the
 * time.
 */
async function atLowResolution(source: string): Promise<string[]> {
  const size = (await isJpeg(source)) && (await readPicture(source));
  if (!size) return [];
  const halvings = Math.floor(Math.log2(Math.min(size.width, size.height) / WIDTH));
  return halvings > 0 ? ['-lowres', `${Math.min(3, halvings)}`] : [];
}

/** A small JPEG of a photo or of a video's first frame. */
export const thumbnailOf = derivedFiles({
  name: 'thumbnails',
  extension: '.jpg',
  // An opening list requests dozens.
  atOnce: 4,
  // With more threads, each decoder reads a frame of its own before the first one comes out: three
  // times the work. For a single small picture, starting threads for filters and encoder costs more
  // than they save.
  input: async (source) => [
    ...['-filter_threads', '1', '-threads', '1'],
    ...(await atLowResolution(source)),
  ],
  async options(source) {
    const video = await colorsOf(source);
    const mayBeTransparent = kindOf(source) === 'photo' && !(await isJpeg(source));
    const filters = [
      ...(video && isUntaggedHd(video) ? [HD_TAGS] : []),
      ...small,
      ...(await toneMappingOf(video)),
      // The thumbnail is a JPEG, which has no transparency.
      ...(mayBeTransparent ? [ON_WHITE] : []),
      JPEG_COLORS,
    ];
    return ['-frames:v', '1', '-vf', filters.join(','), '-threads', '1', '-q:v', '4'];
  },
});
