import { decimal } from '../decimal';
import { aac, encoderArguments, getVideoEncoderWithBitrate } from '../encoders';
import { type ExecuteOptions, produce, startingNow } from '../execute';
import { describeInput } from '../input/describeInput';

export interface MergeAudioOptions extends ExecuteOptions {
  videoPath: string;
  audioPath: string;
  outputPath: string;
  copyVideo?: boolean;
  copyAudio?: boolean;
  /** In FFmpeg's notation, such as "2M". */
  videoBitrate?: string;
}

/** Replaces the sound of a video. The result keeps the video's length: a shorter sound ends earlier. */
export async function mergeAudioToVideo(options: MergeAudioOptions): Promise<void> {
  const run = startingNow(options);
  const { duration } = await describeInput(options.videoPath);
  const ending = duration > 0 ? ['-t', decimal(duration)] : [];
  const { copyVideo, copyAudio, videoBitrate = '2M' } = options;
  const encoder = encoderArguments(getVideoEncoderWithBitrate(videoBitrate));
  await produce(
    options.outputPath,
    (output) => [
      ...['-i', options.videoPath, '-i', options.audioPath, '-map', '0:v:0', '-map', '1:a:0'],
      ...(copyVideo ? ['-c:v', 'copy'] : encoder),
      ...(copyAudio ? ['-c:a', 'copy'] : aac(192)),
      ...['-movflags', '+faststart', ...ending, '-y', output],
    ],
    run,
  );
}
