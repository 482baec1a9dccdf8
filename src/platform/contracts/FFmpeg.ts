/**
 * FFmpeg on the phone. Arguments are a list; no shell and no command line is involved. A run that could
 * reach a file outside the phone, by a list, a playlist or a filter too, does not begin ("FAILED").
 */
export interface FFmpeg {
  /** Answers when the run has ended, however it ended. The caller chooses the id. */
  run(id: string, args: string[]): FFmpegResult;
  /** The run ends with the return code 255. */
  cancel(id: string): void;
  /** Which log lines reach the app as events; `output` always holds them all. */
  setLogLevel(level: FFmpegLogLevel): void;
  /** What ffprobe tells of a file or address; null when it is no media. */
  mediaInformation(source: string): MediaInformation | null;
}

export type FFmpegLogLevel = 'quiet' | 'error' | 'warning' | 'info' | 'verbose' | 'debug';

export interface FFmpegResult {
  /** 0 success, 255 cancelled, 1 any failure. */
  returnCode: number;
  state: 'COMPLETED' | 'FAILED';
  /** The run's log lines as FFmpeg wrote them. */
  output: string;
  /** Why FFmpeg could not be run at all. */
  failStackTrace?: string;
}

export interface FFmpegEvents {
  ffmpeg_log: { id: string; level: FFmpegLogLevel; message: string };
  /** `time` in milliseconds of output, `size` in bytes, `speed` as a multiple of real time. */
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
  side_data_list?: { rotation?: number }[];
  tags?: Record<string, string>;
};
