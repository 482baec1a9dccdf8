import type { MediaInput, WrittenFile } from '@/media';
import type { RunOptions } from '../visit/ToolVisit';

/** To be handed on whole to the operation that makes the file. */
export interface ExportFiles extends RunOptions {
  /** What each input is like, in the order in which they were given. */
  inputs: MediaInput[];
  /** Of the first one; a job without inputs reads neither. */
  input: MediaInput;
  inputPath: string;
  outputPath: string;
  /** Gives the path that takes the place of `outputPath`, for a job that falls back on another format. */
  changeExtension(extension: string): string;
  /** Milliseconds of output so far. */
  onProgress(milliseconds: number): void;
  /** Percent, for a job that counts steps instead of time. */
  setProgress(percent: number): void;
  /** Told of each file that FFmpeg has finished; the one at `outputPath` is looked at before it is announced. */
  onWritten(path: string, result: WrittenFile): void;
  /** A name for a file, or without an extension a folder, that is deleted when the export ends. */
  workPath(prefix: string, extension?: string): string;
}

interface DeliveryOptions<Made = unknown> {
  /** What the job's `make` gave. */
  made: Made;
  /** Leaves the file in the cache when the visit ends: it is another screen's from now on. */
  keep(): void;
}

/** Brings a file to the user and gives what he reads then, if anything. */
export type Delivery = (path: string, options: DeliveryOptions) => Promise<string | undefined>;

export interface ExportJob<Made = unknown> {
  /** Begins the file's name, e.g. "cropped_video". */
  name: string;
  /** Follows the name, in the place of the time in milliseconds. */
  stamp?: string;
  /** The usual one of the tool's kind unless said otherwise. */
  extension?: string;
  /** Milliseconds that the file will last, when that is not as long as the first input. */
  length?: number | ((inputs: MediaInput[]) => number);
  make(files: ExportFiles): Promise<Made>;
  /** Videos and pictures go into the album and sounds into their public folder, unless said otherwise. */
  deliver?(path: string, options: DeliveryOptions<Made>): ReturnType<Delivery>;
  /** True for a job that only takes the sound of a video. */
  needsNoPicture?: boolean;
  /** What the user reads when the input at this place cannot be read; else its kind's text. */
  unreadable?(index: number): string;
  /** What the user reads when `make` fails. */
  failure?: string;
  /** The same when it is FFmpeg that fails. */
  commandFailure?: string;
  /** An error's own message takes the place of both. */
  tellsReason?: boolean;
  /** Tells of a failure in place of the toast. */
  onFailure?(error: unknown): void;
}

/** Takes the place of a success: whoever deletes the original believes to have all of it. */
export const DAMAGED = {
  video: '源视频已损坏，请检查导出的内容',
  image: '源图片已损坏，请检查导出的内容',
  audio: '源音频已损坏，请检查导出的内容',
};

/** Ends an export with a text of its own. */
export class ExportNotice extends Error {
  constructor(
    message: string,
    readonly type: 'error' | 'info' = 'error',
  ) {
    super(message);
  }
}
