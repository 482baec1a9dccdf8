import { existsSync } from 'node:fs';
import { readdir } from 'node:fs/promises';
import { dirname } from 'node:path';
import { locate } from '../addresses.ts';
import { fail } from '../fail.ts';
import { onlyFormats } from './formats.ts';
import { guardConcatList, guardPlaylist, isPlaylist } from './lists.ts';

const protocols = (list: string) => ['-protocol_whitelist', list];
const network = 'http,https,tcp,tls,crypto,data,httpproxy';

/** A file or web address as an input, with the options that keep FFmpeg to it and to what it may name. */
export async function sourceOf(
  source: string,
  format?: string,
): Promise<{ options: string[]; file: string }> {
  if (/^https?:\/\//i.test(source)) {
    // Without the protocol for files, no remote playlist can name one.
    return { options: [...protocols(network), ...onlyFormats('hls', 'dash')], file: source };
  }
  const file = await locate(source);
  if (format === 'concat') {
    await guardConcatList(file);
    return { options: [...protocols('file'), ...onlyFormats('concat')], file };
  }
  if (format === 'hls' || isPlaylist(file)) {
    await guardPlaylist(file);
    return { options: [...protocols(`file,${network}`), ...onlyFormats('hls')], file };
  }
  if (!existsSync(file)) await refuseLinks(file);
  return { options: [...protocols('file'), ...onlyFormats()], file };
}

/** What is no file may be a pattern for many, each of which could be a link out of the phone. */
async function refuseLinks(pattern: string): Promise<void> {
  if (!/[%*?[{]/.test(pattern)) return;
  const entries = await readdir(dirname(pattern), { withFileTypes: true });
  const link = entries.find((entry) => entry.isSymbolicLink());
  if (link) throw fail('EACCES', `A link among the files: ${link.name}`);
}
