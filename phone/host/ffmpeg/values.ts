import { mkdirSync } from 'node:fs';
import { isAbsolute, join } from 'node:path';
import { fail } from '../fail.ts';
import { confine, systemDir } from '../folder.ts';

/** FFmpeg runs in a folder of its own, so that names without a folder stay inside the phone. */
export const workDir = join(systemDir, 'ffmpeg');
mkdirSync(workDir, { recursive: true });

/** Where a path from the root could begin inside a longer text; a division is followed by a blank, a digit or "(". */
const fromRoot = /(^|[\s|,;:='"\\@<>&([{])\/(?![\s\d(])/;
const upwards = /\.\.([\\/]|$)/;

/** Lets a value pass only when no reading of it names a file outside the phone. */
export async function guardValue(value: string): Promise<void> {
  const isPath = isAbsolute(value);
  if (isPath) await confine(value);
  const rest = isPath ? value.slice(1) : value;
  if (fromRoot.test(rest) || upwards.test(value)) {
    throw fail('EACCES', `FFmpeg may not reach outside of the phone: ${value}`);
  }
}
