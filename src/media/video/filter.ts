import { encoderArguments } from '../encoders';
import { produce } from '../execute';

export interface VideoFilterOptions {
  inputPath: string;
  outputPath: string;
  filterCommand?: string | null;
  videoEncoder?: string;
  onProgress?(milliseconds: number): void;
}

/** Runs the picture through a filter chain; without one everything is copied. */
export const applyVideoFilter = (options: VideoFilterOptions): Promise<void> => {
  const { inputPath, filterCommand } = options;
  return produce(
    options.outputPath,
    (output) =>
      filterCommand
        ? [
            ...['-y', '-i', inputPath, '-vf', filterCommand],
            ...[...encoderArguments(options.videoEncoder), '-c:a', 'copy'],
            ...['-pix_fmt', 'yuv420p', output],
          ]
        : ['-y', '-i', inputPath, '-c', 'copy', output],
    options,
  );
};
