import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import {
  hidesFrames,
  isCover,
  isHdr,
  isUntaggedHd,
  isUsableSound,
  lacksTimestamps,
  type MediaStream,
  pixelAspectOf,
  ratioOf,
  rotationOf,
} from '@/platform/mediaStreams';
import { type SteadyFrames, steadyFrames } from '@/platform/steadyFrames';

export interface InputPicture extends SteadyFrames {
  /** Displayed size: after rotation, and with square pixels. */
  width: number;
  height: number;
  /**
   * Size of the frames behind the first filters: they are upright, but not scaled to square pixels.
   */
  stored: { width: number; height: number };
  /** Width of a stored pixel divided by its height. */
  pixelAspect: number;
  /**
   * Offset of the first frame from the start of the file, in seconds. If an MKV's picture comes late,
   * that of the frame's end.
   */
  start: number;
  /** The video is HDR, and this FFmpeg can convert it. */
  needsToneMapping: boolean;
  /** Colour space that a player assumes, such as "bt709". */
  colorSpace?: string;
  /** The video has HD colours, but the file does not declare them. */
  needsHdTags: boolean;
  /** The format has an alpha channel. */
  hasAlpha: boolean;
  /** A pixel format used by lossless screen recorders. */
  isPlanarRgb: boolean;
  /** Frames per second; 0 if unknown. */
  fps: number;
  /** How many frames it has; 0 if the file does not state that. */
  frames: number;
  /** The frame rate is constant from the start, unlike that of a screen recording. */
  hasConstantRate: boolean;
  /**
   * FFmpeg cannot tell the frame rate. It would take the average, and drop frames where they are
   * denser, or the rate of the file's clock, and write thousands of frames per second.
   */
  isIrregular: boolean;
  codec: string;
  /** FFmpeg's name for it, such as "yuv420p". */
  pixelFormat: string;
  /** The MP4 contains frames that players skip, but that a copy in another format would show. */
  hidesFrames: boolean;
  /** Only decoding the AVI tells when each frame is shown. */
  lacksTimestamps: boolean;
}

export interface InputSound {
  /** Index among the file's audio tracks, from 0. */
  track: number;
  sampleRate: number;
  channels: number;
  /** Offset from the start of the file, in seconds. */
  start: number;
  codec: string;
}

export const isMkv = ({ format }: MediaInformation): boolean =>
  /matroska/.test(format.format_name ?? '');

const startOf = (stream: MediaStream, { format }: MediaInformation): number =>
  Math.max(0, Number(stream.start_time) - Number(format.start_time)) || 0;

const USUAL_RATES = [10, 12, 12.5, 15, 20, 24, 25, 30, 48, 50, 60, 90, 120];

/**
 * Whether a camera or an editor would choose this frame rate. Otherwise, it may be the average of a
 * screen recording, which an MKV states as if it were constant.
 */
const isUsualRate = (fps: number): boolean =>
  USUAL_RATES.some((rate) => [rate, rate / 1.001].some((one) => Math.abs(fps - one) < 0.02));

/** FFmpeg takes a higher frame rate for that of the file's clock. */
const HIGHEST_RATE = 210;

export async function pictureOf(
  found: MediaInformation,
  canToneMap: () => Promise<boolean>,
  hasEvenFrames: (fps: number) => Promise<boolean> = async () => false,
): Promise<InputPicture | undefined> {
  const video = found.streams.find((stream) => stream.codec_type === 'video' && !isCover(stream));
  if (!video?.width || !video.height) return undefined;
  const codedAspect = pixelAspectOf(video);
  const [width, height, pixelAspect] =
    rotationOf(video) % 180 === 90
      ? [video.height, video.width, 1 / codedAspect]
      : [video.width, video.height, codedAspect];
  const [rate, average] = [ratioOf(video.r_frame_rate), ratioOf(video.avg_frame_rate)];
  const isEven = Math.abs(rate - average) < rate / 100;
  const fps = rate || average;
  const mayStateAverage = isMkv(found) && !isUsualRate(fps);
  const statesAverage = mayStateAverage && (fps > HIGHEST_RATE || !(await hasEvenFrames(fps)));
  return {
    width: pixelAspect === 1 ? width : Math.round((width * pixelAspect) / 2) * 2,
    height,
    stored: { width, height },
    pixelAspect,
    start: startOf(video, found),
    needsToneMapping: isHdr(video) && (await canToneMap()),
    colorSpace: isUntaggedHd(video) ? 'bt709' : (video.color_space as string | undefined),
    needsHdTags: isUntaggedHd(video),
    hasAlpha: /^(rgba|bgra|argb|abgr|gbrap|yuva|ya\d|pal8)/.test(`${video.pix_fmt}`),
    isPlanarRgb: /^gbrp/.test(`${video.pix_fmt}`),
    fps,
    frames: Number(video.nb_frames) || 0,
    hasConstantRate: !statesAverage && isEven && startOf(video, found) * fps < 1,
    isIrregular: statesAverage || (rate > HIGHEST_RATE && !isEven),
    codec: video.codec_name ?? '',
    pixelFormat: `${video.pix_fmt}`,
    hidesFrames: /mp4/.test(found.format.format_name ?? '') && hidesFrames(video),
    lacksTimestamps: lacksTimestamps(found, video),
    ...steadyFrames(video),
  };
}

export const soundsOf = (found: MediaInformation): InputSound[] =>
  found.streams
    .filter(({ codec_type }) => codec_type === 'audio')
    .map((stream, track) => ({ stream, track }))
    .filter(({ stream }) => isUsableSound(stream))
    .map(({ stream, track }) => ({
      track,
      sampleRate: Number(stream.sample_rate) || 0,
      channels: Number(stream.channels) || 0,
      start: startOf(stream, found),
      codec: stream.codec_name ?? '',
    }));
