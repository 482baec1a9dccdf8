import { fileSystem } from '@/platform/fileSystem';
import { aac, encoderArguments } from '../encoders';
import { executeWithFallback } from '../execute';
import { getMD5 } from '../files';
import { describeInput, type MediaInput, openToCopy } from '../input/describeInput';
import type { FileOptions } from '../input/produceFrom';
import { keepSilentLength } from '../input/range';
import { extensionOf, generateUID } from '../names';
import { writeAtomically } from '../writeAtomically';

export interface ModifyMD5Options extends FileOptions {
  /** MD5 of the input, if it is known. */
  md5?: string;
}

const picture = /^\.(jpe?g|png|gif|webp|bmp|heic|heif|avif|tiff?|ico)$/i;

/** These formats consist of boxes up to the last byte, so appended data must be a box to skip. */
const boxed = /^\.(heic|heif|avif)$/i;

/**
 * Copies the streams and changes the comment; if the format does not allow copying them, encodes
 * again.
 */
const commands = (input: MediaInput, output: string, comment: string): string[][] => {
  const start = [...openToCopy(input), '-map', '0', '-dn', '-ignore_unknown'];
  const end = ['-metadata', `comment=${comment}`, '-movflags', '+faststart', '-y', output];
  const software = ['-c:v', 'libx264', '-preset', 'ultrafast', '-crf', '23'];
  const encodings = output.endsWith('.mp3')
    ? [['-vn', '-c:a', 'libmp3lame', '-b:a', '192k']]
    : [software, encoderArguments()].map((encoder) => [...encoder, ...aac(128)]);
  const copy = ['-c', 'copy', ...keepSilentLength(input, output)];
  return [copy, ...encodings].map((encoding) => [...start, ...encoding, ...end]);
};

/** Makes a copy that looks and sounds the same but has another MD5, and returns that. */
export async function modifyMD5(
  options: ModifyMD5Options,
): Promise<{ success: true; md5: string } | { success: false; error: string }> {
  const { inputPath, outputPath } = options;
  const extension = extensionOf(inputPath);
  const digits = generateUID();
  try {
    const before = options.md5 ?? (await getMD5(inputPath));
    let md5 = '';
    await writeAtomically(outputPath, async (part) => {
      if (picture.test(extension)) await fileSystem.copy(inputPath, part);
      else {
        const input = await describeInput(inputPath);
        await executeWithFallback(commands(input, part, digits), options);
      }
      md5 = await getMD5(part);
      if (md5 !== before) return;
      // Pictures and some audio formats have no comment, so data are appended instead.
      await fileSystem.appendText(part, boxed.test(extension) ? `\0\0\0(free${digits}` : digits);
      md5 = await getMD5(part);
    });
    return { success: true, md5 };
  } catch (error) {
    return { success: false, error: (error as Error).message };
  }
}
