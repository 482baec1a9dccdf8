// What the app and the local phone both read from the streams of a probed medium.
import type { MediaInformation } from './contracts/FFmpeg';

export type MediaStream = MediaInformation['streams'][number];

/** Degrees counter-clockwise by which a player turns the picture: 0 to 359. */
export function rotationOf({ side_data_list, tags }: MediaStream): number {
  const matrix = side_data_list?.find(({ rotation }) => rotation !== undefined);
  const degrees = Math.round(matrix?.rotation ?? -(Number(tags?.rotate) || 0));
  return (360 + (degrees % 360)) % 360;
}

/** Width over height of a stored pixel. */
export function pixelAspectOf({ sample_aspect_ratio }: MediaStream): number {
  const [across = 0, down = 0] = `${sample_aspect_ratio}`.split(':').map(Number);
  return across / down || 1;
}

/** The picture of a piece of music, which is listed as a video stream. */
export const isCover = ({ disposition }: MediaStream): boolean =>
  !!(disposition as { attached_pic?: number } | undefined)?.attached_pic;

/**
 * Phones add a track for spatial sound that FFmpeg cannot decode. Older versions do not know its codec, newer
 * ones name it, but none can tell what samples it gives.
 */
export const isUsableSound = ({ codec_type, codec_name, ...stream }: MediaStream): boolean =>
  codec_type === 'audio' &&
  !!codec_name &&
  (stream.sample_fmt ?? 'unknown') !== 'unknown' &&
  Number(stream.sample_rate) > 0 &&
  Number(stream.channels) > 0;

/** HLG, which many phones record by default, or PQ. */
export const isHdr = ({ color_transfer }: MediaStream): boolean =>
  color_transfer === 'arib-std-b67' || color_transfer === 'smpte2084';

/** From HDR to ordinary colours; 203 nits is what HDR calls white. */
export const TONE_MAPPING = [
  ...['zscale=t=linear:npl=203', 'format=gbrpf32le', 'zscale=p=bt709', 'tonemap=mobius:desat=0'],
  ...['zscale=t=bt709:m=bt709:r=tv', 'format=yuv420p'],
];

/** HD video that names no colour matrix. Players take it for that of HD, FFmpeg for that of SD. */
export const isUntaggedHd = (video: MediaStream): boolean =>
  (video.color_space ?? 'unknown') === 'unknown' &&
  /^yuv/.test(`${video.pix_fmt}`) &&
  Math.min(video.width ?? 0, video.height ?? 0) >= 720 &&
  !isHdr(video);

/** Players heed the colours of HD video only when all three are named. */
export const HD_TAGS = 'setparams=colorspace=bt709:color_primaries=bt709:color_trc=bt709';

/** A JPEG is always read by the colour matrix of SD video, and FFmpeg does not convert to it unasked. */
export const JPEG_COLORS = 'scale=out_color_matrix=bt601';

/** Video encoders take no odd size. */
export const EVEN_SIZE = 'crop=trunc(iw/2)*2:trunc(ih/2)*2';

/** Multiplying by the alpha lays a picture on black; doing so to its negative lays it on white. */
export const ON_WHITE = 'format=gbrap,negate,premultiply=inplace=1,negate,format=gbrp';

/** A run that succeeds only where FFmpeg was built with what tone mapping needs. */
export const TONE_MAPPING_CHECK = [
  ...['-f', 'lavfi', '-i', 'color=s=16x16', '-vf', 'zscale', '-frames:v', '1', '-f', 'null', '-'],
];
