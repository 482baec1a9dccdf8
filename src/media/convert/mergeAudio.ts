import { decimal } from '../decimal';
import { aac } from '../encoders';
import { type ExecuteOptions, produce } from '../execute';
import { describeInput } from '../input/describeInput';
import { steadyInput } from '../input/pictureGraph';
import { encodePicture, playablePicture, playableSound } from './playableStreams';

export interface MergeAudioOptions extends ExecuteOptions {
  videoPath: string;
  audioPath: string;
  outputPath: string;
  /** Copies the stream if players support it in the output file. */
  copyVideo?: boolean;
  copyAudio?: boolean;
  /** In FFmpeg's notation, such as "2M"; by default a little more than that of the video. */
  videoBitrate?: string;
}

/** Replaces the sound of a video. The result keeps the video's length: a shorter sound ends earlier. */
export async function mergeAudioToVideo(options: MergeAudioOptions): Promise<void> {
  const { videoPath, audioPath, outputPath, copyVideo, copyAudio } = options;
  const video = await describeInput(videoPath);
  const sound = await describeInput(audioPath);
  const picture = copyVideo
    ? playablePicture(outputPath, video, options.videoBitrate)
    : encodePicture(video, options.videoBitrate);
  const ending = video.duration > 0 ? ['-t', decimal(video.duration)] : [];
  await produce(
    outputPath,
    (output) => [
      ...[...steadyInput(video), '-i', videoPath, '-i', audioPath],
      ...[...picture, '-map', '1:a:0'],
      ...(copyAudio ? playableSound(outputPath, sound) : aac(192)),
      ...['-movflags', '+faststart', ...ending, '-y', output],
    ],
    options,
  );
}
