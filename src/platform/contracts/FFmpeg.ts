/**
 * FFmpeg on the phone. Arguments are a list, so there is no shell and nothing to escape. A run that
 * could access files outside the phone's storage, even through a playlist or a filter, is refused
 * ("FAILED").
 */
export interface FFmpeg {
  /**
   * Resolves when the run has ended, even if it failed. The caller chooses the id. Inputs may need
   * what FFmpeg alone does not decode: HEIC, TIFFs in tiles or with JPEG compression, and with
   * version 5 also 3GPs with several frames of AMR in a packet.
   */
  run(id: string, args: string[]): FFmpegResult;
  /** Stops a run, which then returns code 255. */
  cancel(id: string): void;
  /** Sets which log lines are sent as events; `output` always has all of them. */
  setLogLevel(level: FFmpegLogLevel): void;
  /**
   * Returns ffprobe's data on a file or URL; null if it is not media. Tags named "id3v2_priv.…" come
   * without their values, which can take megabytes. `readsOn` sets the options `READING_ON`.
   */
  mediaInformation(source: string, readsOn?: boolean): MediaInformation | null;
}

export type FFmpegLogLevel = 'quiet' | 'error' | 'warning' | 'info' | 'verbose' | 'debug';

export interface FFmpegResult {
  /** 0 success, 255 cancelled, 1 any failure. */
  returnCode: number;
  state: 'COMPLETED' | 'FAILED';
  /** The log lines of the run. */
  output: string;
  /** Why FFmpeg could not be started. */
  failStackTrace?: string;
}

export interface FFmpegEvents {
  ffmpeg_log: { id: string; level: FFmpegLogLevel; message: string };
  /**
   * Progress: `time` in milliseconds of output, `size` in bytes, `speed` as a multiple of real
   * time. The last report is on the whole run and arrives before `run` resolves, because callers take
   * the number of frames and the duration from it.
   */
  ffmpeg_statistics: { id: string; time: number; frames: number; size: number; speed: number };
}

export interface MediaInformation {
  format: MediaProperties;
  streams: MediaStream[];
}
type MediaProperties = Record<string, unknown> & {
  format_name?: string;
  /** Seconds, as text. */
  duration?: string;
  size?: string;
  bit_rate?: string;
  tags?: Record<string, string>;
};
type MediaStream = Record<string, unknown> & {
  codec_type?: string;
  codec_name?: string;
  width?: number;
  height?: number;
  sample_rate?: string;
  bit_rate?: string;
  r_frame_rate?: string;
  avg_frame_rate?: string;
  side_data_list?: { rotation?: number; displaymatrix?: string }[];
  tags?: Record<string, string>;
};
