/*
 * Changes a voice with an FFmpeg filter, or extracts a video's sound as an MP3 for that purpose.
 * Both functions first describe the input, then build the arguments from the description and hand
 * them to attempt, which writes the output and turns a failed run into a result.
 */
import { type ExecuteOptions, logLines } from '../execute';
import { describeInput, type MediaInput } from '../input/describeInput';
import { type FFmpegRun, ffmpeg } from '../runner';
import { writeAtomically } from '../writeAtomically';
import { coverOptions } from './cover';
import { extractToMP3, withoutSurround } from './stereo';
import { getVoiceChangeEffect } from './voices';

export interface VoiceChangeResult {
  success: boolean;
  /** FFmpeg's arguments, for a bug report. */
  command: string;
  error?: string;
}

interface VoiceOptions extends ExecuteOptions {
  outputPath: string;
  /** In FFmpeg's notation, such as "192k". */
  bitrate?: string;
}

/** Runs FFmpeg; a failure is returned in the result, not thrown. */
async function attempt(
  { outputPath, onProgress, ...options }: VoiceOptions,
  args: (output: string) => string[],
  explain: (run: FFmpegRun) => string,
): Promise<VoiceChangeResult> {
  // Names the final path, while the run below writes to the temporary one it is given.
  const command = args(outputPath).join(' ');
  try {
    await writeAtomically(outputPath, async (part) => {
      const run = await ffmpeg.run(args(part), {
        ...options,
        // Placed after the spread options, and passes on just the time from FFmpeg's statistics.
        onStatistics: ({ time }) => onProgress?.(time),
      });
      // A failed run does not throw by itself; throwing here takes it out of the callback to the
      // catch below.
      if (!run.succeeded) throw new Error(explain(run));
    });
    return { success: true, command };
  } catch (error) {
    return { success: false, command, error: (error as Error).message || 'Unknown error' };
  }
}

/** The pitch effects assume 44100 Hz; at any other rate they would change the speed. */
const chainFor = ({ sounds }: MediaInput, filters: string): string => {
  const isRight =
    !filters.startsWith('asetrate=') || sounds.every(({ sampleRate }) => sampleRate === 44100);
  // The order matters: channels are reduced first, then the rate is corrected, and the effect
  // comes last. A 16 kHz voice gets aresample=44100 before an asetrate effect; one already at
  // 44100 Hz does not.
  return [...withoutSurround(sounds), ...(isRight ? [] : ['aresample=44100']), filters].join(',');
};

export async function changeVoice(
  options: VoiceOptions & { inputPath: string; effect: string },
): Promise<VoiceChangeResult> {
  const { inputPath, bitrate = '192k' } = options;
  const effect = getVoiceChangeEffect(options.effect);
  if (!effect) return { success: false, command: '', error: 'Unknown effect' };
  const input = await describeInput(inputPath);
  // An effect without filters leaves the sound as it is, so it is copied instead of encoded again,
  // and the bitrate has no influence.
  const encoding = effect.filterParams
    ? ['-af', chainFor(input, effect.filterParams), '-c:a', 'libmp3lame', '-b:a', bitrate]
    : ['-c:a', 'copy'];
  return attempt(
    options,
    (output) => ['-i', inputPath, ...coverOptions(input), ...encoding, '-y', output],
    (run) => logLines(run).join('\n') || 'FFmpeg execution failed',
  );
}

export async function extractAudioForVoiceChange(
  options: VoiceOptions & { videoPath: string },
): Promise<VoiceChangeResult> {
  const video = await describeInput(options.videoPath);
  return attempt(
    options,
    (output) => [...extractToMP3(video, options.bitrate), '-y', output],
    () => 'No audio stream',
  );
}
