/*
 * Saves a video's sound as an MP3, after `describeInput` has shown that there is one.
 */
import { extractToMP3 } from '../audio/stereo';
import { type ExecuteOptions, produce } from '../execute';
import { describeInput } from '../input/describeInput';

export interface VideoToMP3Options extends ExecuteOptions {
  videoPath: string;
  outputPath: string;
}

/** The message is meant for the user. */
export class NoSoundError extends Error {}

export async function videoToMP3(options: VideoToMP3Options): Promise<void> {
  const { videoPath, outputPath } = options;
  const video = await describeInput(videoPath);
  // Checked before `produce`, because `extractToMP3` falls back to track 0 even when the list is
  // empty.
  if (!video.sounds.length) {
    throw new NoSoundError('当前视频未检测到可识别的音频，请选择包含声音的视频或直接上传音频文件');
  }
  await produce(outputPath, (output) => [...extractToMP3(video), '-y', output], options);
}
