// The picture of a recorded call, or of a browser window that was resized, changes its size in the
// middle. By default, FFmpeg then begins a new filter graph, which loses the frames that the old one
// still held.
import { isMirrored, type MediaStream, mayBeInterlaced, rotationOf } from './mediaStreams';
import { DEINTERLACE } from './videoFilters';

export interface SteadyFrames {
  /** The file asks players to rotate or mirror the picture. */
  isTurned: boolean;
  /** Input options for a single filter graph until the end, which must begin with `firstFilters`. */
  inputOptions: string[];
  /**
   * Make all frames upright, progressive and as large as the first one; such frames pass unchanged.
   * No filter before these may look at the pixels.
   */
  firstFilters: string[];
  /**
   * Follow the first filters, unless the transparency is kept: players show a transparent area as
   * black, but its hidden pixels may have any colour. Empty for other videos.
   */
  onBlack: string[];
}

/** FFmpeg's own decoders ignore the transparency of a WebM. */
const alphaDecoders: Record<string, string> = { vp8: 'libvpx', vp9: 'libvpx-vp9' };

/** Some screen recorders leave the alpha channel empty, though players show the picture. */
const hasUsedAlpha = ({ codec_name, pix_fmt }: MediaStream): boolean =>
  /^(prores|qtrle)$/.test(`${codec_name}`) && /^(yuva|argb|rgba)/.test(`${pix_fmt}`);

function transparencyOf(video: MediaStream) {
  const { tags, codec_name = '', pix_fmt } = video;
  const isTagged = (tags?.alpha_mode ?? tags?.ALPHA_MODE) === '1';
  const decoder = isTagged ? alphaDecoders[codec_name] : undefined;
  const opaque = /^yuv/.test(`${pix_fmt}`) ? 'yuv420p|yuv420p10le' : 'rgb24';
  return {
    decoding: decoder ? ['-c:v', decoder] : [],
    onBlack: decoder || hasUsedAlpha(video) ? ['premultiply=inplace=1', `format=${opaque}`] : [],
  };
}

/** Codecs with other formats have one size, and `pad` would convert them. */
const mayChangeSize = ({ pix_fmt }: MediaStream): boolean =>
  /^(yuv[aj]?4|gray|gbr)/.test(`${pix_fmt}`);

/** Filters for each rotation, and for the same one of a mirrored picture. */
const turns: Record<number, [plain: string[], mirrored: string[]]> = {
  0: [[], ['vflip']],
  90: [['transpose=cclock'], ['transpose=clock_flip']],
  180: [['hflip', 'vflip'], ['hflip']],
  270: [['transpose=clock'], ['transpose=cclock_flip']],
};

/** Fits a frame into the size of the first, as a player does. */
function fitted({ width = 0, height = 0 }: MediaStream): string[] {
  const isOdd = width % 2 || height % 2;
  return [
    `scale=${width}:${height}:force_original_aspect_ratio=decrease:eval=frame`,
    `pad=${width + (width % 2)}:${height + (height % 2)}:-1:-1:eval=frame`,
    ...(isOdd ? [`crop=${width}:${height}:0:0:exact=1`] : []),
    // `pad` drops the last column of an odd width.
    ...(width % 2 ? ['fillborders=right=2'] : []),
  ];
}

export function steadyFrames(video: MediaStream): SteadyFrames {
  const turn = turns[rotationOf(video)]?.[isMirrored(video) ? 1 : 0];
  const isTurned = !turn || turn.length > 0;
  const { decoding, onBlack } = transparencyOf(video);
  const deinterlaced = mayBeInterlaced(video) ? [DEINTERLACE] : [];
  if (!turn || !mayChangeSize(video)) {
    return { isTurned, inputOptions: decoding, firstFilters: deinterlaced, onBlack };
  }
  return {
    isTurned,
    // FFmpeg rotates with filters of its own, which do not survive a change of the size.
    inputOptions: [...(isTurned ? ['-noautorotate'] : []), '-reinit_filter:v', '0', ...decoding],
    firstFilters: [
      ...[...fitted(video), ...deinterlaced, ...turn],
      // New versions of FFmpeg would otherwise copy the tag from the frames.
      ...(isTurned ? ['sidedata=mode=delete:type=DISPLAYMATRIX'] : []),
    ],
    onBlack,
  };
}
