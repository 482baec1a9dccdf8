import { produce } from '../execute';
import { probeMediaFile } from '../probe';
import { ffmpeg } from '../runner';

export interface VideoToMP3Options {
  videoPath: string;
  outputPath: string;
  onProgress?(milliseconds: number): void;
  /** Goes on when everything else is cancelled; for downloads. */
  background?: boolean;
}

/** Its message is for the user. */
export class NoSoundError extends Error {}

export async function videoToMP3(options: VideoToMP3Options): Promise<void> {
  const { videoPath, outputPath } = options;
  const since = ffmpeg.moment();
  const { hasAudioStream } = await probeMediaFile(videoPath);
  if (!hasAudioStream) {
    throw new NoSoundError('当前视频未检测到可识别的音频，请选择包含声音的视频或直接上传音频文件');
  }
  await produce(
    outputPath,
    (output) => [
      ...['-i', videoPath, '-map', '0:a:0', '-vn', '-c:a', 'libmp3lame'],
      ...['-ac', '2', '-b:a', '192k', '-ar', '44100', '-y', output],
    ],
    { ...options, since },
  );
}
