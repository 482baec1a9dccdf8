// FFmpeg filters for the app, the local phone and the local server.

/**
 * Removes the comb lines of interlaced frames, and passes on all others unchanged. It compares each
 * frame with its neighbours, so no filter before it may drop or repeat any.
 */
export const DEINTERLACE = 'bwdif=mode=send_frame:deint=interlaced';

/** Filters that convert HDR to SDR; HDR defines white as 203 nits. */
export const TONE_MAPPING = [
  'zscale=t=linear:npl=203',
  'format=gbrpf32le',
  'zscale=p=bt709',
  'tonemap=mobius:desat=0',
  'zscale=t=bt709:m=bt709:r=tv',
  'format=yuv420p',
];

/** Declares HD colours. Players only respect them if all three tags are set. */
export const HD_TAGS = 'setparams=colorspace=bt709:color_primaries=bt709:color_trc=bt709';

/** JPEG always uses the colour matrix of SD video, but FFmpeg does not convert to it by default. */
export const JPEG_COLORS = 'scale=out_color_matrix=bt601';

/** Video encoders need even dimensions. */
export const EVEN_SIZE = 'crop=trunc(iw/2)*2:trunc(ih/2)*2';

/**
 * Converts to a constant frame rate from time 0 on. The last frame repeats endlessly, so another
 * filter or option must end it. The first step uses at least the input's own rate, because a lower
 * one could drop the last frame and repeat the one before.
 */
export function evenFrames(fps: number, ownRate = fps): string {
  const first = `fps=${Math.max(fps, ownRate)}:eof_action=pass`;
  // Repeats the last frame before dropping those with negative times, or a range after the last
  // frame would be empty. `fps` comes first, because FFmpeg 7 hangs in `tpad` if the frame rate is
  // unknown.
  return `${first},tpad=stop=-1:stop_mode=clone,fps=${fps}:start_time=0`;
}

/**
 * Moves a frame by one tick if the one before has taken its own, so that `evenFrames` keeps all of a
 * video whose frames come up to half a tick late. Even frames stay where they are.
 */
export const spreadFrames = (fps: number): string =>
  `settb=1/${fps},setpts='if(N,clip(PREV_OUTPTS+1,PTS,PTS+1),PTS)'`;

/**
 * Places a transparent picture on white. `premultiply` places it on black, so this is applied to
 * the negative.
 */
export const ON_WHITE = 'format=gbrap,negate,premultiply=inplace=1,negate,format=gbrp';

/** This run fails if FFmpeg was built without the filter for tone mapping. */
export const TONE_MAPPING_CHECK = [
  ...['-f', 'lavfi', '-i', 'color=s=16x16', '-vf', 'zscale', '-frames:v', '1', '-f', 'null', '-'],
];
