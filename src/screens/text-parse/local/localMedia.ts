/*
 * Describes a local media file, derives its type from the extension of its name, and builds the
 * line of details shown under it. Any extension that isn't listed counts as video.
 */
import { formatDuration, formatFileSize } from '@/services/formatters';

export type LocalMediaType = 'video' | 'audio';

/** Numbers are 0 if they couldn't be read. */
export interface LocalMediaInfo {
  filename: string;
  /** In seconds. */
  duration: number;
  fileSize: number;
  format: string;
  width: number;
  height: number;
}

const AUDIO_FORMATS = ['MP3', 'M4A', 'WAV', 'AAC', 'OGG', 'AMR', 'FLAC', 'WMA', 'APE', 'ALAC'];

/**
 * 'talk.Mp3' gives 'MP3'. Without a dot the search returns -1, so the slice starts at 0 and 'talk'
 * gives 'TALK'.
 */
export const formatOf = (name = ''): string => name.slice(name.lastIndexOf('.') + 1).toUpperCase();

export const getMediaTypeFromFilename = (name?: string): LocalMediaType =>
  AUDIO_FORMATS.includes(formatOf(name)) ? 'audio' : 'video';

/**
 * Unknown values become false and are filtered out: 640×480 in MP4 without duration and size reads
 * '640×480 · MP4'.
 */
export const describeMedia = ({ duration, width, height, fileSize, format }: LocalMediaInfo) =>
  [
    duration > 0 && formatDuration(duration),
    width > 0 && height > 0 && `${width}×${height}`,
    fileSize > 0 && formatFileSize(fileSize),
    format,
  ]
    .filter(Boolean)
    .join(' · ');
