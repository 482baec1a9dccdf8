import { fileSystem } from '@/platform/fileSystem';
import { aac, encoderArguments } from '../encoders';
import { executeWithFallback, startingNow } from '../execute';
import { getMD5 } from '../files';
import type { FileOptions } from '../input/produceFrom';
import { extensionOf, generateUID } from '../names';
import { writeAtomically } from '../writeAtomically';

export type ModifyMD5Options = FileOptions;

const picture = /^\.(jpe?g|png|gif|webp|bmp|heic|heif|avif|tiff?|ico)$/i;

/** Readers of these formats go through boxes up to the last byte: theirs is one to be skipped. */
const boxed = /^\.(heic|heif|avif)$/i;

/** Copies the streams with another comment; encodes them anew when the format cannot take them as they are. */
const commands = (input: string, output: string, comment: string): string[][] => {
  const start = ['-i', input, '-map', '0', '-dn', '-ignore_unknown'];
  const end = ['-metadata', `comment=${comment}`, '-movflags', '+faststart', '-y', output];
  const software = ['-c:v', 'libx264', '-preset', 'ultrafast', '-crf', '23'];
  return [
    [...start, '-c', 'copy', ...end],
    ...[software, encoderArguments()].map((encoder) => [...start, ...encoder, ...aac(128), ...end]),
  ];
};

/** Makes a copy that looks and sounds the same but has another MD5. */
export async function modifyMD5(
  options: ModifyMD5Options,
): Promise<{ success: true } | { success: false; error: string }> {
  const { inputPath, outputPath } = options;
  const extension = extensionOf(inputPath);
  const digits = generateUID();
  const run = startingNow(options);
  try {
    const before = await getMD5(inputPath);
    await writeAtomically(outputPath, async (part) => {
      if (picture.test(extension)) await fileSystem.copy(inputPath, part);
      else await executeWithFallback(commands(inputPath, part, digits), run);
      // Pictures and some kinds of sound have no place for a comment: it goes behind their end.
      if ((await getMD5(part)) === before) {
        await fileSystem.appendText(part, boxed.test(extension) ? `\0\0\0(free${digits}` : digits);
      }
    });
    return { success: true };
  } catch (error) {
    return { success: false, error: (error as Error).message };
  }
}
