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
  const deinterlaced = mayBeInterlaced(video) ? [DEINTERLACE] : [];
  if (!turn || !mayChangeSize(video)) {
    return { isTurned, inputOptions: [], firstFilters: deinterlaced };
  }
  return {
    isTurned,
    // FFmpeg rotates with filters of its own, which do not survive a change of the size.
    inputOptions: [...(isTurned ? ['-noautorotate'] : []), '-reinit_filter:v', '0'],
    firstFilters: [
      ...[...fitted(video), ...deinterlaced, ...turn],
      // New versions of FFmpeg would otherwise copy the tag from the frames.
      ...(isTurned ? ['sidedata=mode=delete:type=DISPLAYMATRIX'] : []),
    ],
  };
}
