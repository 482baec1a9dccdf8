/*
 * Reads facts about media files and turns them into plain numbers and strings. `probeMediaFile`
 * and `getVideoInfo` both ask `ffmpeg` for its stream information and pick the first audio and
 * video stream from it, while `getMediaDuration` uses the native `tool`. They differ on failure:
 * `probeMediaFile` lets a rejection through, the other two answer with zeros.
 */
import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { type MediaStream, ratioOf } from '@/platform/mediaStreams';
import { tool } from './phone';
import { ffmpeg } from './runner';

export interface MediaProbeResult {
  hasAudioStream: boolean;
  hasVideoStream: boolean;
  /** Seconds. */
  duration: number;
  /** For example "128 kbps". */
  audioBitrate?: string;
  /** For example "44100 Hz". */
  sampleRate?: string;
  videoWidth?: number;
  videoHeight?: number;
  fps?: number;
  /**
   * Bit rate of the video stream, or that of the audio if the video has none.
   */
  bitrate?: string;
  rawOutput: string;
}

export interface VideoInfo {
  /** Seconds. */
  duration: number;
  hasAudio: boolean;
  /** Stored size; `describeInput` returns the displayed size, after rotation. */
  width: number;
  height: number;
}

const firstOf = (information: MediaInformation, type: 'audio' | 'video'): MediaStream | undefined =>
  information.streams.find((stream) => stream.codec_type === type);

/**
 * A missing or unreadable duration becomes NaN in `Number` and then 0.
 */
const secondsOf = ({ format }: MediaInformation): number => Number(format.duration) || 0;

/**
 * Rounds down to whole kilobits: "127999" gives "127 kbps". A missing, zero or non-numeric rate
 * gives undefined, which lets `probeMediaFile` fall back with `??`.
 */
const bitrateOf = (stream?: MediaStream): string | undefined => {
  const rate = Number(stream?.bit_rate);
  return rate ? `${Math.floor(rate / 1000)} kbps` : undefined;
};

export async function probeMediaFile(path: string): Promise<MediaProbeResult> {
  const found = await ffmpeg.mediaInformation(path);
  if (!found) return { hasAudioStream: false, hasVideoStream: false, duration: 0, rawOutput: '' };
  const audio = firstOf(found, 'audio');
  const video = firstOf(found, 'video');
  const audioBitrate = bitrateOf(audio);
  return {
    hasAudioStream: !!audio,
    hasVideoStream: !!video,
    duration: secondsOf(found),
    audioBitrate,
    sampleRate: audio?.sample_rate && `${audio.sample_rate} Hz`,
    videoWidth: video?.width,
    videoHeight: video?.height,
    fps: ratioOf(video?.r_frame_rate) || ratioOf(video?.avg_frame_rate) || undefined,
    bitrate: bitrateOf(video) ?? audioBitrate,
    rawOutput: JSON.stringify(found),
  };
}

/** Never rejects; values that cannot be read are 0. */
export async function getVideoInfo(path: string): Promise<VideoInfo> {
  // A rejection is treated like a file without information, so both end in the same zeros.
  const found = await ffmpeg.mediaInformation(path).catch(() => null);
  const video = found ? firstOf(found, 'video') : undefined;
  return {
    duration: found ? secondsOf(found) : 0,
    hasAudio: !!found && !!firstOf(found, 'audio'),
    width: video?.width ?? 0,
    height: video?.height ?? 0,
  };
}

/** Duration in seconds of a local or remote file; 0 if unknown. */
export async function getMediaDuration(source: string): Promise<number> {
  // If `tool` or its method is missing, the whole chain including `catch` is skipped and gives
  // undefined, which the next line turns into 0.
  const seconds = await tool?.getMediaDuration?.(source).catch(() => 0);
  return seconds || 0;
}
