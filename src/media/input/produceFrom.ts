import { type ExecuteOptions, executeWithFallback, produce, startingNow } from '../execute';
import { unlink } from '../files';
import { generateOutputPath } from '../paths';
import { describeInput, type MediaInput, type MediaRange, mapSounds } from './describeInput';
import { inRange } from './range';

/** Lets `work` seek in an input; one without an index is first copied into a file that has one. */
export async function withSeekable<T>(
  input: MediaInput,
  options: ExecuteOptions,
  work: (seekable: MediaInput) => Promise<T>,
): Promise<T> {
  if (input.isSeekable) return work(input);
  const path = generateOutputPath('mkv');
  // MPEG streams leave out time stamps that MKV demands, and may hold sound that it has no name for.
  const commands = ['copy', 'aac'].map((soundCodec) => [
    ...['-fflags', '+genpts', '-i', input.path, '-map', '0:V:0?', ...mapSounds(input)],
    ...['-c:v', 'copy', '-c:a', soundCodec, '-y', path],
  ]);
  try {
    await executeWithFallback(commands, { ...options, onProgress: undefined });
    const sounds = input.sounds.map((sound, track) => ({ ...sound, track }));
    return await work({ ...input, path, sounds, isSeekable: true });
  } finally {
    await unlink(path).catch(() => {});
  }
}

export interface FileOptions extends ExecuteOptions {
  inputPath: string;
  outputPath: string;
}

/** Makes a file of another, or of a range of it, by a command that knows what its input is like. */
export async function produceFrom(
  options: FileOptions,
  command: (input: MediaInput, output: string) => string[],
  range?: MediaRange,
): Promise<void> {
  const run = startingNow(options);
  const input = await describeInput(options.inputPath);
  const write = (opened: MediaInput) =>
    produce(options.outputPath, (output) => command(opened, output), run);
  await (range ? withRange(input, range, run, write) : write(input));
}

/** Lets `work` read a range of an input, whose path is another when it has no index to seek by. */
export async function withRange<T>(
  input: MediaInput,
  range: MediaRange,
  options: ExecuteOptions,
  work: (part: MediaInput) => Promise<T>,
): Promise<T> {
  const part = inRange(input, range);
  return range.start > 0 ? withSeekable(part, options, work) : work(part);
}
