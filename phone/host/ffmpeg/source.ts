import { createReadStream } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { dirname, isAbsolute } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { inputFormats } from '../../../src/platform/ffmpeg/knownFormats.ts';
import { readToken, writeToken } from '../../../src/platform/ffmpeg/tokens.ts';
import { locate } from '../addresses.ts';
import { fail } from '../fail.ts';
import { mediaFileOf } from './paths.ts';
import { readablePicture } from './picture.ts';
import { scratchFile } from './scratch.ts';

/** Without the protocol for files, no remote playlist can name one. */
const network = 'http,https,tcp,tls,crypto,data,httpproxy';

/** The arguments that open a file, and keep FFmpeg to these protocols and to the known formats and `more`. */
export const inputOf = (file: string, protocols = 'file', ...more: string[]): string[] => [
  ...['-protocol_whitelist', protocols],
  ...['-format_whitelist', [...inputFormats, ...more].join(',')],
  ...['-i', file],
];

/** The arguments that open a file of the phone or a web address, in the format that `-f` asked for, if any. */
export async function sourceOf(
  source: string,
  scratch: string,
  format?: string,
  { autorotate = true } = {},
) {
  const isRemote = /^https?:\/\//i.test(source);
  // A raw format would take any page for media, those of this machine's own servers too.
  const formats = isRemote ? ['hls', 'dash'] : ['concat', ...inputFormats];
  if (format !== undefined && !formats.includes(format)) {
    throw fail('EACCES', `The phone's FFmpeg reads no format ${format} from there`);
  }
  if (isRemote) return inputOf(source, network, ...formats);

  const isAddress = isAbsolute(source) || /^(file|content):\/\//.test(source);
  const file = await mediaFileOf(isAddress ? await locate(source) : source);
  if (format !== 'concat') return inputOf(await readablePicture(file, scratch, { autorotate }));
  // FFmpeg might read the caller's list otherwise than the check did: it gets one written from what was understood.
  const copy = scratchFile(scratch, '.txt');
  await writeFile(copy, await checkedList(file));
  return ['-safe', '0', ...inputOf(copy, 'file', 'concat')];
}

/** A list of files to be joined, with their real paths. */
async function checkedList(list: string): Promise<string> {
  const lines = (await readFile(list, 'utf8')).split(/[\r\n\0]+/);
  return `${(await Promise.all(lines.map((line) => checkedLine(line, dirname(list))))).join('\n')}\n`;
}

/** Bytes that FFmpeg reads at most to tell a format. */
const probeSize = 1 << 20;

/** FFmpeg would open the entries of a list in the list unchecked. Its mark may stand behind a tag. */
async function isList(file: string): Promise<boolean> {
  const start = await buffer(createReadStream(file, { end: probeSize })).catch(() => null);
  return !!start?.includes('ffconcat version');
}

async function checkedLine(line: string, folder: string): Promise<string> {
  if (/^\s*(#|ffconcat\s|$)/.test(line)) return '';
  if (/^\s*(duration|inpoint|outpoint)\s+[\w:.-]+\s*$/.test(line)) return line.trim();
  const [word, end] = readToken(line, 0, ' \t');
  if (word === 'file') {
    const file = await mediaFileOf(readToken(line, end, ' \t')[0], folder);
    // An entry is one line, and is read like a web address, in which "..?" is ".." with a query.
    const isPlain = !/[\r\n]|\/\.\.?[?#]/.test(file);
    if (isPlain && !(await isList(file))) return `file ${writeToken(file, '')}`;
  }
  throw fail('EACCES', `Not allowed in a list of files: ${line}`);
}
