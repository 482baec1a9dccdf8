import type { MediaInput, WrittenFile } from '@/media';
import { isStorageFull, STORAGE_FULL } from '@/services/storageFull';
import type { RunOptions } from '../visit/ToolVisit';

/**
 * Parameters for a job's `make`. Can be passed on unchanged to the media operation that writes the
 * file.
 */
export interface ExportFiles extends RunOptions {
  /** Metadata of the inputs, in the order in which they were given. */
  inputs: MediaInput[];
  /** The first input and its path; undefined and '' if the export has none. */
  input: MediaInput;
  inputPath: string;
  outputPath: string;
  /**
   * Changes the output's extension and returns the new output path, for a job that falls back to
   * another format.
   */
  changeExtension(extension: string): string;
  /** Reports progress as milliseconds of finished output. */
  onProgress(milliseconds: number): void;
  /** Reports progress in percent, for a job that counts steps instead of time. */
  setProgress(percent: number): void;
  /**
   * Called for each file that FFmpeg has finished. The one at `outputPath` is checked before the
   * export counts as successful.
   */
  onWritten(path: string, result: WrittenFile): void;
  /**
   * Path of a temporary file, or without an extension of a folder, that is deleted when the export
   * ends.
   */
  workPath(prefix: string, extension?: string): string;
}

interface DeliveryOptions<Made = unknown> {
  /** The value that the job's `make` returned. */
  made: Made;
  /** Keeps the file when the tool is closed, because another screen uses it from now on. */
  keep(): void;
}

/** Passes a finished file on to the user, and resolves with the success message, if any. */
export type Delivery = (path: string, options: DeliveryOptions) => Promise<string | undefined>;

export interface ExportJob<Made = unknown> {
  /** Start of the file name, such as "cropped_video". */
  name: string;
  /** Follows the name; by default, the time in milliseconds. */
  stamp?: string;
  /** By default, the usual extension for the tool's kind of media. */
  extension?: string;
  /**
   * Exact duration of the result in milliseconds: a shorter video counts as damaged. Without it, the
   * progress is estimated from the first input.
   */
  length?: number | ((inputs: MediaInput[]) => number);
  /** The result is as long as the picture and sound of the first input. */
  keepsLength?: boolean;
  make(files: ExportFiles): Promise<Made>;
  /** By default, videos and pictures go to the album, and sounds to their public folder. */
  deliver?(path: string, options: DeliveryOptions<Made>): ReturnType<Delivery>;
  /** Paths of earlier results that the job reads without having them as inputs. */
  madeFrom?: string[];
  /** Set if the job only needs a video's sound, so that a missing picture is no error. */
  needsNoPicture?: boolean;
  /** Only uses the first frame of each picture, though the result itself may move. */
  usesStills?: boolean;
  /** Message if the input at this index cannot be read; by default, that of its kind. */
  unreadable?(index: number): string | undefined;
  /** Message if `make` fails. */
  failure?: string;
  /** Message if FFmpeg fails; `failure` by default. */
  commandFailure?: string;
  /** Shows the error's own message instead of these two. */
  tellsReason?: boolean;
  /** Called on failure, instead of a toast, unless the storage is full. */
  onFailure?(error: unknown): void;
}

/**
 * Replaces the success message, so that the user doesn't delete the original, believing that the
 * export is complete.
 */
export const DAMAGED = {
  video: '源视频已损坏，请检查导出的内容',
  image: '源图片已损坏，请检查导出的内容',
  audio: '源音频已损坏，请检查导出的内容',
};

/** Message if the chosen range is missing in a damaged source. */
export const NOTHING_LEFT = {
  video: '源视频已损坏，所选部分无法读取',
  image: '源图片已损坏，所选部分无法读取',
  audio: '源音频已损坏，所选部分无法读取',
};

/** Throw this to end an export with a specific message. */
export class ExportNotice extends Error {
  constructor(
    message: string,
    readonly type: 'error' | 'info' = 'error',
  ) {
    super(message);
  }
}

/**
 * For jobs that skip files which fail: ends the export when the storage is full, since the other
 * files would fail as well. `saved` tells what has been saved until then.
 */
export function throwIfStorageFull(error: unknown, saved = ''): void {
  if (isStorageFull(error))
    throw new ExportNotice([saved, STORAGE_FULL].filter(Boolean).join('，'));
}
