import type { MediaInformation } from '@/platform/contracts/FFmpeg';
import { decimal } from './decimal';
import { tool } from './phone';
import { ffmpeg } from './runner';

export interface MediaProbeResult {
  hasAudioStream: boolean;
  hasVideoStream: boolean;
  /** Seconds. */
  duration: number;
  /** "128 kbps" */
  audioBitrate?: string;
  /** "44100 Hz" */
  sampleRate?: string;
  videoWidth?: number;
  videoHeight?: number;
  fps?: number;
  bitrate?: string;
  rawOutput: string;
}

export interface VideoInfo {
  /** Seconds. */
  duration: number;
  hasAudio: boolean;
  /** As coded, before a rotation that the file demands. */
  width: number;
  height: number;
}

type Stream = MediaInformation['streams'][number];

const firstOf = (information: MediaInformation, type: 'audio' | 'video'): Stream | undefined =>
  information.streams.find((stream) => stream.codec_type === type);

const secondsOf = ({ format }: MediaInformation): number => Number(format.duration) || 0;

const bitrateOf = (stream?: Stream): string | undefined => {
  const rate = Number(stream?.bit_rate);
  return rate ? `${Math.floor(rate / 1000)} kbps` : undefined;
};

function framesPerSecond(stream?: Stream): number | undefined {
  for (const rate of [stream?.r_frame_rate, stream?.avg_frame_rate]) {
    const [frames, seconds] = (rate ?? '').split('/').map(Number);
    if (frames !== undefined && seconds && seconds > 0) return frames / seconds;
  }
  return undefined;
}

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
    fps: framesPerSecond(video),
    bitrate: bitrateOf(video) ?? audioBitrate,
    rawOutput: JSON.stringify(found),
  };
}

/** Whether a player turns the picture by a quarter, as it does with upright recordings of a phone. */
const isTurned = (video?: Stream): boolean => {
  const turned = video?.side_data_list?.find(({ rotation }) => rotation !== undefined)?.rotation;
  return Math.abs(turned ?? (Number(video?.tags?.rotate) || 0)) % 180 === 90;
};

/** Never rejects: zeros stand for what cannot be read. */
export async function getVideoInfo(path: string): Promise<VideoInfo> {
  const { isTurned: _, ...info } = await describeVideo(path);
  return info;
}

export async function describeVideo(path: string): Promise<VideoInfo & { isTurned: boolean }> {
  const found = await ffmpeg.mediaInformation(path).catch(() => null);
  const video = found ? firstOf(found, 'video') : undefined;
  return {
    duration: found ? secondsOf(found) : 0,
    hasAudio: !!found && !!firstOf(found, 'audio'),
    width: video?.width ?? 0,
    height: video?.height ?? 0,
    isTurned: isTurned(video),
  };
}

/** Seconds, also of a medium on the web; 0 when it cannot be told. */
export async function getMediaDuration(source: string): Promise<number> {
  const seconds = await tool?.getMediaDuration?.(source).catch(() => 0);
  return seconds || 0;
}

/** Output options that end a run with its shortest input; "-shortest" alone overshoots by up to a second. */
export async function endingWithShortest(paths: string[]): Promise<string[]> {
  const infos = await Promise.all(paths.map(getVideoInfo));
  const lengths = infos.map(({ duration }) => duration).filter((duration) => duration > 0);
  return ['-shortest', ...(lengths.length ? ['-t', decimal(Math.min(...lengths))] : [])];
}
