import { once } from 'node:events';
import { startChild } from '../children.ts';
import { exists } from '../exists.ts';
import { scratchFile } from './scratch.ts';

/** A phone reads its own photos, while this machine's FFmpeg cannot: it gets a JPEG, where libheif's converter is installed. */
export async function withoutHeic(file: string, scratch: string): Promise<string> {
  if (!/\.hei[cf]$/i.test(file)) return file;
  const jpeg = scratchFile(scratch, '.jpg');
  const converter = startChild('heif-convert', ['-q', '95', file, jpeg], { stdio: 'ignore' });
  await once(converter, 'close').catch(() => {});
  return (await exists(jpeg)) ? jpeg : file;
}
