import { fileSystem } from '@/platform/fileSystem';
import { quietly } from '@/services/quietly';
import { type ExecuteOptions, execute } from '../execute';
import { unlink } from '../files';
import type { MediaInput } from '../input/describeInput';
import { generateOutputPath } from '../paths';
import { openStill } from './still';

/** FFmpeg's scaling turns a plain 0 into values of up to 3. */
const ROUNDING = 8;

/**
 * Whether any part of a picture is transparent. An alpha channel alone does not tell: most
 * screenshots have one, and so has every GIF once it is decoded.
 */
export async function isTransparent(input: MediaInput, options?: ExecuteOptions): Promise<boolean> {
  if (!input.picture?.hasAlpha) return false;
  const raw = generateOutputPath('raw');
  const transparency = 'format=rgba,alphaextract,negate,scale=64:64:flags=area';
  const output = ['-frames:v', '1', '-f', 'rawvideo', '-y', raw];
  try {
    await execute([...openStill(input), '-vf', transparency, ...output], options);
    return (await fileSystem.readBytes(raw)).some((value) => value > ROUNDING);
  } catch {
    // A damaged picture, which whatever reads it next reports.
    return false;
  } finally {
    quietly(unlink(raw));
  }
}
