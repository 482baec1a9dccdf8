import { logLines } from '../execute';
import { type FFmpegRun, ffmpeg } from '../runner';
import { writeWhole } from '../writeWhole';
import { getVoiceChangeEffect } from './voices';

export interface VoiceChangeResult {
  success: boolean;
  /** The arguments, for a bug report. */
  command: string;
  error?: string;
}

interface VoiceOptions {
  outputPath: string;
  /** As FFmpeg writes rates. */
  bitrate?: string;
  onProgress?(milliseconds: number): void;
}

/** Tells a failure in the result instead of rejecting. */
async function attempt(
  { outputPath, onProgress }: VoiceOptions,
  args: (output: string) => string[],
  explain: (run: FFmpegRun) => string,
): Promise<VoiceChangeResult> {
  const command = args(outputPath).join(' ');
  try {
    await writeWhole(outputPath, async (part) => {
      const run = await ffmpeg.run(args(part), { onStatistics: ({ time }) => onProgress?.(time) });
      if (!run.succeeded) throw new Error(explain(run));
    });
    return { success: true, command };
  } catch (error) {
    return { success: false, command, error: (error as Error).message || 'Unknown error' };
  }
}

export async function changeVoice(
  options: VoiceOptions & { inputPath: string; effect: string },
): Promise<VoiceChangeResult> {
  const { inputPath, bitrate = '192k' } = options;
  const effect = getVoiceChangeEffect(options.effect);
  if (!effect) return { success: false, command: '', error: 'Unknown effect' };
  const encoding = effect.filterParams
    ? ['-af', effect.filterParams, '-c:a', 'libmp3lame', '-b:a', bitrate]
    : ['-c:a', 'copy'];
  return attempt(
    options,
    (output) => ['-i', inputPath, ...encoding, '-y', output],
    (run) => logLines(run).join('\n') || 'FFmpeg execution failed',
  );
}

export const extractAudioForVoiceChange = (
  options: VoiceOptions & { videoPath: string },
): Promise<VoiceChangeResult> => {
  const { videoPath, bitrate = '192k' } = options;
  return attempt(
    options,
    (output) => [
      ...['-i', videoPath, '-vn', '-acodec', 'libmp3lame', '-ac', '2'],
      ...['-ab', bitrate, '-ar', '44100', '-y', output],
    ],
    () => 'No audio stream',
  );
};
