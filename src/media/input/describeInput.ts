import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { fileSystem } from '@/platform/fileSystem';
import { delayOf, endOfMovie, isCover, ratioOf } from '@/platform/mediaStreams';
import { TONE_MAPPING_CHECK } from '@/platform/videoFilters';
import { withoutWrongDuration } from '@/platform/withoutWrongDuration';
import { isCutOffSound } from '../audio/cutOff';
import { decimal } from '../decimal';
import { damageOfAnimation } from '../pictures/animation';
import { type ColorProfile, readColorProfile } from '../pictures/colorProfile';
import { ffmpeg } from '../runner';
import { firstTimeOf } from './firstTimeOf';
import { hasEvenFrames } from './hasEvenFrames';
import { lengthOf } from './lengthOf';
import { type InputPicture, type InputSound, isMkv, pictureOf, soundsOf } from './streams';

/** In seconds. */
export interface MediaRange {
  start: number;
  length: number;
}

/** What a file is like, as far as that changes a command. */
export interface MediaInput {
  path: string;
  /** In bytes. */
  size?: number;
  /** Seconds; 0 when the file cannot be read. */
  duration: number;
  /** Seconds until the first frame or sound. Players wait for it, but FFmpeg starts there. */
  delay?: number;
  /** False if a seek would land at a wrong place, as in MPEG streams, which have no index. */
  isSeekable: boolean;
  /**
   * The time stamp that the file starts with, in seconds. Undefined if it was joined from recordings
   * with clocks of their own, so that only a copy can be read from a given time on.
   */
  clockStart?: number;
  /**
   * In an MKV that starts before time 0, the first frames lack their time stamps, so FFmpeg has to
   * count them.
   */
  isUntimed?: boolean;
  /** Never the cover of a piece of music. */
  picture?: InputPicture;
  /** The file states more frames or sound than it has. For most videos, only `isWhole` can tell. */
  isIncomplete?: boolean;
  /** Of a still picture that has one. */
  profile?: ColorProfile;
  /** The codec of the picture that comes with a piece of music. */
  cover?: string;
  /** Names of the tags that hold some program's own data, as MP3 allows. */
  privateTags?: string[];
  /** The tracks that FFmpeg can decode; the first is the one that is heard. */
  sounds: InputSound[];
  /** What of it is read; all without one. */
  range?: MediaRange;
}

/**
 * Maps the first input's audio tracks, except those with an unknown codec, which phones add for
 * spatial sound.
 */
export const mapSounds = ({ sounds }: MediaInput): string[] =>
  sounds.flatMap(({ track }) => ['-map', `0:a:${track}`]);

/**
 * Opens an input for copying its streams. Drops the partial packet at the end of an interrupted
 * transfer, at which players stop.
 */
export const openToCopy = ({ path, delay, isSeekable }: MediaInput): string[] => [
  // In MPEG streams, FFmpeg also marks playable packets as corrupt.
  ...(isSeekable ? ['-fflags', '+discardcorrupt'] : []),
  ...(delay ? ['-itsoffset', decimal(delay)] : []),
  ...['-i', path],
];

/** Decodes the first frame, and returns when it ends, in seconds from the start of the file. */
export async function firstFrameOf(path: string, signal?: AbortSignal): Promise<number> {
  let end = 0;
  await ffmpeg.run(['-i', path, '-map', '0:V:0', '-frames:v', '1', '-f', 'null', '-'], {
    signal,
    onStatistics: ({ time }) => {
      end = time / 1000;
    },
  });
  return end;
}

let toneMappingCheck: ReturnType<typeof ffmpeg.run> | undefined;

async function canToneMap(): Promise<boolean> {
  toneMappingCheck ??= ffmpeg.run(TONE_MAPPING_CHECK);
  return (await toneMappingCheck).succeeded;
}

async function describePicture(path: string, found: MediaInformation, length: number) {
  const picture = await pictureOf(found, canToneMap, (fps) => hasEvenFrames(path, fps, length));
  // FFmpeg only looks at the first seconds, and states 0 for a picture that comes later.
  const isLate = found.streams.some(
    (one) => one.codec_type === 'video' && !isCover(one) && !one.pix_fmt,
  );
  return picture && isMkv(found) && isLate
    ? { ...picture, start: await firstFrameOf(path) }
    : picture;
}

/**
 * For an incomplete AVI, FFmpeg only reports the duration of the available part. Other formats keep
 * the full one.
 */
const isCutOffAvi = ({ format, streams }: MediaInformation): boolean =>
  format.format_name === 'avi' &&
  streams.some(({ codec_type, nb_frames, r_frame_rate, duration }) => {
    const stated = Number(nb_frames) / ratioOf(r_frame_rate);
    return codec_type === 'video' && stated > Number(duration) * 1.1;
  });

/** FFmpeg decodes WMA Lossless only from its start: after a seek, two seconds or more are missing. */
export const losesSoundAfterSeek = (codec = ''): boolean => codec === 'wmalossless';

function canSeek({ format, streams }: MediaInformation): boolean {
  const { format_name = '' } = format;
  // Before version 9, FFmpeg seeks to a wrong place in a WAV with compressed sound, such as ADPCM.
  if (format_name === 'wav') return /^pcm_/.test(streams[0]?.codec_name ?? '');
  if (streams.some(({ codec_name }) => losesSoundAfterSeek(codec_name))) return false;
  return !/^(mpeg(ts)?|apng|webp_anim)$/.test(format_name);
}

async function informationOf(path: string): Promise<MediaInformation | null> {
  const stated = await ffmpeg.mediaInformation(path);
  const found = stated && (await withoutWrongDuration(path, stated));
  // FFmpeg only reports a start before 0 for sound.
  if (found && isMkv(found) && !found.streams.some(({ codec_type }) => codec_type === 'audio')) {
    const start = await firstTimeOf(path).catch(() => 0);
    if (start < 0) found.format.start_time = `${start}`;
  }
  return found;
}

async function probe(path: string, size?: number): Promise<MediaInput> {
  const found = await informationOf(path).catch(() => null);
  if (!found) return { path, duration: 0, isSeekable: true, sounds: [] };
  const damage = await damageOfAnimation(path, found).catch(() => undefined);
  const length = await lengthOf(path, found);
  const delay = delayOf(found, length);
  // The silence before the sound of Opus starts less than 0.1 s before 0.
  const isUntimed = isMkv(found) && Number(found.format.start_time) < -0.1;
  const isCutOff =
    isCutOffAvi(found) || (await isCutOffSound(path, found, length).catch(() => false));
  return {
    path,
    size,
    duration: delay ? Math.max(length, endOfMovie(found)) : length,
    delay,
    isSeekable: canSeek(found) && !isUntimed,
    clockStart: found.format.duration ? Number(found.format.start_time) || 0 : undefined,
    isUntimed,
    picture: damage === 'unreadable' ? undefined : await describePicture(path, found, length),
    isIncomplete: damage === 'incomplete' || isCutOff,
    profile: await readColorProfile(path, found),
    cover: found.streams.find(isCover)?.codec_name,
    privateTags: Object.keys(found.format.tags ?? {}).filter((name) => /^id3v2_priv\./.test(name)),
    sounds: soundsOf(found),
  };
}

/**
 * Each run of ffprobe takes 0.1 s, and a tool calls this for its preview frames and for every
 * export.
 */
const cache = new Map<string, Promise<MediaInput>>();
const CACHE_SIZE = 64;

/** Never rejects: a file that cannot be read has duration 0, and neither picture nor sound. */
export async function describeInput(path: string): Promise<MediaInput> {
  const file = await fileSystem.stat(path).catch(() => undefined);
  if (!file) return probe(path);
  const key = `${file.size} ${file.modified} ${path}`;
  const probing = cache.get(key) ?? probe(path, file.size);
  cache.set(key, probing);
  if (cache.size > CACHE_SIZE) cache.delete(cache.keys().next().value!);
  const input = await probing;
  // Do not cache a failure: the probe itself may have failed.
  if (!input.picture && !input.sounds.length) cache.delete(key);
  return input;
}
