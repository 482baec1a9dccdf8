import { joinedEncoding } from '../encoders';
import { type ExecuteOptions, produce } from '../execute';
import type { MediaInput } from '../input/describeInput';
import { openInput } from '../input/range';
import { graphOptions, type OutputFormat } from './joinGraph';

export interface JoinOptions extends ExecuteOptions {
  outputPath: string;
  fps?: number;
  /** In FFmpeg's notation, such as "4M" or "800k". */
  videoBitrate?: string;
  /** In kbit/s. */
  audioBitrate?: number;
}

export interface SizedJoinOptions extends JoinOptions {
  outputWidth: number;
  outputHeight: number;
}

export const formatOf = ({
  outputWidth: width,
  outputHeight: height,
  fps = 30,
}: SizedJoinOptions): OutputFormat => ({ width, height, fps });

export const encodingOf = ({ videoBitrate = '4M', audioBitrate = 128 }: JoinOptions): string[] =>
  joinedEncoding(videoBitrate, audioBitrate);

/**
 * Opens all inputs of a graph. With many inputs, each decoder gets one thread, because every thread
 * keeps frames in memory.
 */
export const joinedInputs = (inputs: MediaInput[]): string[] =>
  inputs.flatMap((input) => ['-threads', inputs.length > 4 ? '1' : '0', ...openInput(input)]);

/**
 * Returns the FFmpeg arguments for `joinGraphs` without the output. Opens each input twice, once
 * for the picture and once for the sound: a cross-fade reads the sound ahead, and the pictures of
 * that time would otherwise be decoded and kept in memory.
 */
export const joinedCommand = (
  inputs: string[],
  graphs: string[],
  options: JoinOptions,
): string[] => [
  ...[...inputs, ...inputs, ...graphOptions(graphs), '-map', '[outv]', '-map', '[outa]'],
  ...encodingOf(options),
];

export const produceJoined = (
  inputs: string[],
  graphs: string[],
  options: JoinOptions,
): Promise<void> =>
  produce(
    options.outputPath,
    (output) => [...joinedCommand(inputs, graphs, options), '-y', output],
    options,
  );
