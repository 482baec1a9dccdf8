/*
 * Derives what the server is told about output files, going by their extensions and probed
 * properties. The type found here also decides where a file is saved.
 */
import { extensionOf } from '@/media';
import type { ExecutionResult } from '../instructions/InstructionExecutor';
import type { MediaInfo, MediaType } from '../media/mediaInfo';
import type { ExecutionContext, OutputResult } from './api';

const VIDEO_EXTENSIONS = ['mp4', 'mov', 'avi', 'mkv', 'webm', 'flv', 'm4v'];
const AUDIO_EXTENSIONS = ['mp3', 'wav', 'aac', 'm4a', 'flac', 'ogg', 'wma'];

/**
 * Without the dot and in lower case, so `/a/B.MP4` gives `mp4`.
 */
export const extensionIn = (path: string): string => extensionOf(path).slice(1).toLowerCase();

export function typeOfFile(path: string): MediaType {
  const extension = extensionIn(path);
  if (VIDEO_EXTENSIONS.includes(extension)) return 'video';
  // An unknown or missing extension counts as an image.
  return AUDIO_EXTENSIONS.includes(extension) ? 'audio' : 'image';
}

/** Describes the output files of a run for the server; undefined if there are none. */
export function contextOf(
  { output_path, all_outputs }: ExecutionResult,
  name: string,
): ExecutionContext | undefined {
  if (!output_path) return undefined;
  const files = all_outputs ?? [
    { name, path: output_path, ext: extensionIn(output_path) || 'mp4' },
  ];
  // The local path is left out of what is sent. The index keeps ids distinct for files described
  // within the same millisecond.
  return {
    outputs: files.map(({ path, ...file }, index) => ({
      ...file,
      type: typeOfFile(path),
      id: `output_${index}_${Date.now()}`,
    })),
  };
}

/**
 * Picks the technical properties; others, such as `local_path`, are left out.
 */
export function outputResultOf(media: MediaInfo): OutputResult {
  const { format, duration, width, height, file_size, bitrate, video_codec, audio_codec } = media;
  return { format, duration, width, height, file_size, bitrate, video_codec, audio_codec };
}
