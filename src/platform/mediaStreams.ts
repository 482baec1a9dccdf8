// Helpers for ffprobe's stream data, used by both the app and the local phone.
import type { MediaInformation } from './contracts/FFmpeg';

export type MediaStream = MediaInformation['streams'][number];

/** Degrees counter-clockwise by which players rotate the video, from 0 to 359. */
export function rotationOf({ side_data_list, tags }: MediaStream): number {
  const matrix = side_data_list?.find(({ rotation }) => rotation !== undefined);
  const degrees = Math.round(matrix?.rotation ?? -(Number(tags?.rotate) || 0));
  return (360 + (degrees % 360)) % 360;
}

/** Whether players also mirror the video, as some front cameras ask for. */
export function isMirrored({ side_data_list }: MediaStream): boolean {
  const text = side_data_list?.find(({ displaymatrix }) => displaymatrix)?.displaymatrix ?? '';
  // Each of its three lines begins with a number and a colon.
  const [[a = 1, b = 0] = [], [c = 0, d = 1] = []] = text
    .trim()
    .split('\n')
    .map((line) => line.replace(/^.*:/, '').trim().split(/\s+/).filter(Boolean).map(Number));
  return a * d - b * c < 0;
}

/** What an MP4 in fragments states as its duration if that is unknown: all ones. */
const UNKNOWN_DURATION = 0xffffffff;

/** Seconds until a track ends; 0 if unknown. An MKV only states it in a tag, as "00:00:04.023". */
function endOf({ start_time, duration, tags }: MediaStream): number {
  const stated = `${tags?.DURATION ?? ''}`.split(':').reduce((sum, part) => 60 * sum + +part, 0);
  return Number(start_time) + Number(duration) || stated || 0;
}

const endsOfPictureAndSound = ({ streams }: MediaInformation): number[] =>
  streams
    .filter((stream) => /^(video|audio)$/.test(`${stream.codec_type}`) && !isCover(stream))
    .map(endOf);

export const withoutDurations = ({ format, streams }: MediaInformation): MediaInformation => ({
  format: { ...format, duration: undefined },
  streams: streams.map((stream) => ({ ...stream, duration: undefined })),
});

/**
 * Corrects the duration: subtitles and the titles of chapters may outlast picture and sound, and
 * FFmpeg before version 7 reports an unknown one as 27 hours or more.
 */
export function withKnownDurations(found: MediaInformation): MediaInformation {
  const { format, streams } = found;
  if (streams.some(({ duration_ts }) => duration_ts === UNKNOWN_DURATION))
    return withoutDurations(found);
  const ends = endsOfPictureAndSound(found);
  const end = Math.max(...ends);
  const isOutlasted = ends.every(Boolean) && streams.some((stream) => endOf(stream) > end);
  if (!ends.length || !isOutlasted || end >= Number(format.duration)) return found;
  return { ...found, format: { ...format, duration: `${end}` } };
}

/**
 * Seconds until the first frame or sound of an MP4 or MKV. A part of a live stream may even start
 * hours late, but that time is not worth keeping.
 */
export function delayOf({ format }: MediaInformation, length = Number(format.duration)): number {
  const start = Number(format.start_time) || 0;
  const isKept = Number(format.duration) > 0 && /mp4|matroska/.test(format.format_name ?? '');
  return isKept && start > 0 && start < length ? start : 0;
}

/**
 * Seconds until picture and sound end. For an MP4 that starts late, new versions of FFmpeg leave out
 * the time before it from the format's duration.
 */
export function endOfMovie(found: MediaInformation): number {
  const stated = Number(found.format.duration) || 0;
  return delayOf(found) ? Math.max(stated, ...endsOfPictureAndSound(found)) : stated;
}

/** Converts "30000/1001" or "4:3" to a number; 0 if invalid. */
export function ratioOf(text: unknown): number {
  const [above = 0, below = 0] = `${text}`.split(/[/:]/).map(Number);
  return below > 0 ? above / below : 0;
}

/** Width of a stored pixel divided by its height. */
export const pixelAspectOf = ({ sample_aspect_ratio }: MediaStream): number =>
  ratioOf(sample_aspect_ratio) || 1;

/**
 * Whether an MP4 still contains frames that were cut off, as after cutting without encoding. Only
 * MP4 and MOV can hide them.
 */
export const hidesFrames = ({ nb_frames, avg_frame_rate, duration }: MediaStream): boolean =>
  Number(nb_frames) / ratioOf(avg_frame_rate) - Number(duration) > 0.1;

/**
 * Whether a file does not store when its frames are shown: an AVI with B-frames, which are stored in
 * another order. A copy in another format would show them in that order.
 */
export const lacksTimestamps = (
  { format }: MediaInformation,
  { has_b_frames }: MediaStream,
): boolean => format.format_name === 'avi' && Number(has_b_frames) > 0;

/**
 * Whether a video may consist of fields, as that of TV recordings and camcorders. For some codecs,
 * only the frames tell.
 */
export const mayBeInterlaced = ({ field_order, codec_name }: MediaStream): boolean =>
  /^[tb]{2}$/.test(`${field_order}`) || /^(dvvideo|mpeg4)$/.test(`${codec_name}`);

/** Whether a stream is the cover of a music file, which is listed as a video. */
export const isCover = ({ disposition }: MediaStream): boolean =>
  !!(disposition as { attached_pic?: number } | undefined)?.attached_pic;

/**
 * Whether FFmpeg can decode an audio track. Phones add a track for spatial sound that it cannot:
 * its codec or sample format is unknown.
 */
export const isUsableSound = ({ codec_type, codec_name, ...stream }: MediaStream): boolean =>
  codec_type === 'audio' &&
  !!codec_name &&
  (stream.sample_fmt ?? 'unknown') !== 'unknown' &&
  Number(stream.sample_rate) > 0 &&
  Number(stream.channels) > 0;

/**
 * FFmpeg's options for an MPEG stream whose picture or sound begins late: it only looks for that in
 * the first seconds, and then leaves it out.
 */
export const READING_ON = ['-analyzeduration', '60M', '-probesize', '100M'];

/** Whether the video is HDR: HLG, the default of many phones, or PQ. */
export const isHdr = ({ color_transfer }: MediaStream): boolean =>
  color_transfer === 'arib-std-b67' || color_transfer === 'smpte2084';

/**
 * Whether an HD video does not declare its colour matrix. Players then assume HD colours, but
 * FFmpeg those of SD.
 */
export const isUntaggedHd = (video: MediaStream): boolean =>
  (video.color_space ?? 'unknown') === 'unknown' &&
  /^yuv/.test(`${video.pix_fmt}`) &&
  Math.min(video.width ?? 0, video.height ?? 0) >= 720 &&
  !isHdr(video);
