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
import { scratchFile } from './scratchFile.ts';

/** Without "file", so that a remote playlist cannot read local files. */
const network = 'http,https,tcp,tls,crypto,data,httpproxy';

/**
 * Arguments that open a file and limit FFmpeg to these protocols, and to the known formats plus
 * `more`.
 */
export const inputOf = (file: string, protocols = 'file', ...more: string[]): string[] => [
  ...['-protocol_whitelist', protocols],
  ...['-format_whitelist', [...inputFormats, ...more].join(',')],
  ...['-i', file],
];

/**
 * Arguments that open a file of the phone or a URL. `format` is the value of its `-f` option, if
 * any.
 */
export async function sourceOf(
  source: string,
  scratch: string,
  format?: string,
  { autorotate = true } = {},
) {
  const isRemote = /^https?:\/\//i.test(source);
  // A raw format would accept any web page as media, even one of this machine's own servers.
  const formats = isRemote ? ['hls', 'dash'] : ['concat', ...inputFormats];
  if (format !== undefined && !formats.includes(format)) {
    throw fail('EACCES', `The phone's FFmpeg reads no format ${format} from there`);
  }
  if (isRemote) return inputOf(source, network, ...formats);

  const isAddress = isAbsolute(source) || /^(file|content):\/\//.test(source);
  const file = await mediaFileOf(isAddress ? await locate(source) : source);
  if (format !== 'concat') return inputOf(await readablePicture(file, scratch, { autorotate }));
  // FFmpeg might parse the caller's list differently from our check, so it gets a rewritten one.
  const copy = scratchFile(scratch, '.txt');
  await writeFile(copy, await checkedList(file));
  return ['-safe', '0', ...inputOf(copy, 'file', 'concat')];
}

/** Checks a list for FFmpeg's concat format and rewrites it with real paths. */
async function checkedList(list: string): Promise<string> {
  const lines = (await readFile(list, 'utf8')).split(/[\r\n\0]+/);
  return `${(await Promise.all(lines.map((line) => checkedLine(line, dirname(list))))).join('\n')}\n`;
}

/** The most bytes that FFmpeg reads to detect a format. */
const probeSize = 1 << 20;

/**
 * Whether a file is itself a concat list, whose entries FFmpeg would open unchecked. The marker may
 * follow a tag.
 */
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
    // FFmpeg reads an entry as a single line and like a URL, where "..?" is ".." with a query.
    const isPlain = !/[\r\n]|\/\.\.?[?#]/.test(file);
    if (isPlain && !(await isList(file))) return `file ${writeToken(file, '')}`;
  }
  throw fail('EACCES', `Not allowed in a list of files: ${line}`);
}
