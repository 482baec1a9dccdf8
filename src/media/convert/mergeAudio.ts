import { decimal } from '../decimal';
import { aac, encoderArguments, getVideoEncoderWithBitrate } from '../encoders';
import { type ExecuteOptions, produce } from '../execute';
import { stat } from '../files';
import { describeInput, type MediaInput } from '../input/describeInput';
import { normalizeVideoFilters } from '../input/normalize';
import { oneGraph } from '../input/steadySize';
import { copyPicture, picturePlaysIn, playsIn } from '../playableCodecs';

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

async function bitrateLike({ path, duration }: MediaInput): Promise<string> {
  const kilobits = ((await stat(path)) * 8) / 1000;
  return duration > 0 ? `${Math.ceil((1.5 * kilobits) / duration)}k` : '2M';
}

async function encoding(video: MediaInput, bitrate?: string): Promise<string[]> {
  const encoder = getVideoEncoderWithBitrate(bitrate ?? (await bitrateLike(video)));
  const filters = [...normalizeVideoFilters(video), 'format=yuv420p'];
  return ['-vf', filters.join(','), ...encoderArguments(encoder)];
}

/** Replaces the sound of a video. The result keeps the video's length: a shorter sound ends earlier. */
export async function mergeAudioToVideo(options: MergeAudioOptions): Promise<void> {
  const { videoPath, audioPath, outputPath, copyVideo, copyAudio } = options;
  const video = await describeInput(videoPath);
  const { sounds } = await describeInput(audioPath);
  const picture =
    copyVideo && picturePlaysIn(outputPath, video)
      ? copyPicture(outputPath, video)
      : await encoding(video, options.videoBitrate);
  const ending = video.duration > 0 ? ['-t', decimal(video.duration)] : [];
  await produce(
    outputPath,
    (output) => [
      ...[...oneGraph(video), '-i', videoPath, '-i', audioPath],
      ...['-map', '0:v:0', '-map', '1:a:0', ...picture],
      ...(copyAudio && playsIn(outputPath, sounds[0]?.codec ?? '') ? ['-c:a', 'copy'] : aac(192)),
      ...['-movflags', '+faststart', ...ending, '-y', output],
    ],
    options,
  );
}
