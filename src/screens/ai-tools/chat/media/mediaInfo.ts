import { Image } from 'react-native';
import {
  copyAtomically,
  extensionOf,
  ffmpeg,
  fileUri,
  normalizePath,
  stat,
  type WorkFiles,
} from '@/media';
import { fileSystem } from '@/platform/fileSystem';
import { isCover, type MediaStream, rotationOf } from '@/platform/mediaStreams';

export type MediaType = 'video' | 'audio' | 'image';

/** Sent to the server in this format. */
export interface MediaInfo {
  id: string;
  local_path: string;
  type: MediaType;
  format: string;
  /** Seconds. */
  duration?: number;
  width?: number;
  height?: number;
  /** Bits per second. */
  bitrate?: number;
  file_size: number;
  has_audio: boolean;
  audio_codec?: string;
  video_codec?: string;
  sample_rate?: number;
  channels?: number;
  /** True for the result of the last run, which is the input of the next instruction. */
  is_output?: boolean;
  output_name?: string;
}

/** FFmpeg names all formats that one reader knows, such as "mov,mp4,m4a". Returns the file's own. */
export function formatNameOf({ format, local_path, type }: MediaInfo): string {
  const names = format
    .replace('matroska', 'mkv')
    .replace(/_pipe$/, '')
    .split(',');
  const extension = extensionOf(local_path).slice(1).toLowerCase();
  if (names.includes(extension) || format === 'image2') return extension;
  const usual = type === 'audio' ? 'm4a' : 'mp4';
  return names.includes(usual) ? usual : (names[0] ?? '');
}

let counter = 0;

/** Includes a counter, because two calls can happen in the same millisecond. */
export const uniqueName = (prefix: string): string => `${prefix}_${Date.now()}_${++counter}`;

export async function copyToCache(uri: string): Promise<string> {
  const extension = /\.([a-z\d]+)(\?|$)/.exec(uri.toLowerCase())?.[1] ?? 'mp4';
  const copy = `${fileSystem.constants.cacheDir}/${uniqueName('temp_media')}.${extension}`;
  await copyAtomically(uri, copy);
  return copy;
}

/** Copies a content URI to the cache; `copies` then owns the file. */
async function getFFmpegInputPath(uri: string, copies?: WorkFiles): Promise<string> {
  if (!uri.startsWith('content://')) return (await normalizePath(uri)).path;
  const copy = await copyToCache(uri);
  return copies?.add(copy) ?? copy;
}

function detectMediaType(format: string, video?: MediaStream, audio?: MediaStream): MediaType {
  // Checked first, because FFmpeg lists still images as video streams.
  if (/jpg|jpeg|png|webp|gif|bmp|image2/.test(format)) return 'image';
  if (video) return 'video';
  if (audio) return 'audio';
  if (/mp4|mov|avi|mkv|webm|flv|wmv|m4v/.test(format)) return 'video';
  return /mp3|wav|aac|m4a|flac|ogg|wma/.test(format) ? 'audio' : 'video';
}

/** Returns the displayed size. FFmpeg's filters get the picture upright, too. */
async function displayedSize(path: string, type: MediaType, video: MediaStream | undefined) {
  // FFprobe does not report the orientation of photos.
  const photo = type === 'image' && (await Image.getSize(fileUri(path)).catch(() => undefined));
  const { width, height } = photo || (video ?? {});
  const isTurned = !photo && video && rotationOf(video) % 180 !== 0;
  return isTurned ? { width: height, height: width } : { width, height };
}

const positive = (value: unknown) => (Number(value) > 0 ? Number(value) : undefined);

/** Resolves with null for an unreadable file. */
export async function extractMediaInfo(
  uri: string,
  id?: string,
  copies?: WorkFiles,
): Promise<MediaInfo | null> {
  try {
    const path = await getFFmpegInputPath(uri, copies);
    const [size, found] = await Promise.all([stat(path), ffmpeg.mediaInformation(path)]);
    if (!found) return null;
    const video = found.streams.find((stream) => stream.codec_type === 'video' && !isCover(stream));
    const audio = found.streams.find((stream) => stream.codec_type === 'audio');
    const format = found.format.format_name?.toLowerCase() || 'unknown';
    const duration = positive(found.format.duration);
    const type = detectMediaType(format, video, audio);
    const { width, height } = await displayedSize(path, type, video);
    return {
      id: id ?? uniqueName('media'),
      local_path: path,
      type,
      format,
      duration,
      width: positive(width),
      height: positive(height),
      bitrate: duration && Math.floor((size * 8) / duration),
      file_size: size,
      has_audio: !!audio,
      audio_codec: audio?.codec_name,
      video_codec: video?.codec_name,
      sample_rate: positive(audio?.sample_rate),
      channels: positive(audio?.channels),
    };
  } catch {
    return null;
  }
}

export const extractMediaInfoList = (uris: string[], copies: WorkFiles) =>
  Promise.all(uris.map((uri) => extractMediaInfo(uri, undefined, copies)));
