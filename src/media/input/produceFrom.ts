import { type ExecuteOptions, executeWithFallback, produce, startingNow } from '../execute';
import { unlink } from '../files';
import { generateOutputPath } from '../paths';
import { describeInput, type MediaInput, mapSounds } from './describeInput';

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

/**
 * Makes a file of another by a command that knows what its input is like. The command reads
 * `input.path`, which is not `inputPath` when it `seeks` in a file without an index.
 */
export async function produceFrom(
  options: FileOptions,
  command: (input: MediaInput, output: string) => string[],
  { seeks = false } = {},
): Promise<void> {
  const run = startingNow(options);
  const write = (input: MediaInput) =>
    produce(options.outputPath, (output) => command(input, output), run);
  const input = await describeInput(options.inputPath);
  await (seeks ? withSeekable(input, run, write) : write(input));
}
