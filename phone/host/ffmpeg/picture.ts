import { once } from 'node:events';
import { createReadStream } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { buffer } from 'node:stream/consumers';
import { startChild } from '../children.ts';
import { orientationOf, pngOrientation, resetOrientation, turns } from '../exif/orientation.ts';
import { stripMetadata } from '../exif/strip.ts';
import { exists } from '../exists.ts';
import { ffmpeg } from './programs.ts';
import { scratchFile } from './scratch.ts';

/** Runs a program that makes one file of another; a program that is missing or fails leaves the first. */
async function converted(command: string, args: string[], source: string, result: string) {
  const converter = startChild(command, [...args, result], { stdio: 'ignore' });
  const [code] = await once(converter, 'close').catch(() => []);
  return code === 0 ? result : source;
}

/** What neither browsers nor every FFmpeg can read. */
export const isHeic = (start: Buffer): boolean =>
  /^ftyp(hei|hev|mif1|msf1)/.test(start.toString('latin1', 4, 12));

/** The converter numbers its copies when the file has several pictures: a phone shows the first. */
async function fromHeic(file: string, scratch: string): Promise<string> {
  const result = scratchFile(scratch, '.jpg');
  const jpeg = await converted('heif-convert', ['-q', '95', file], file, result);
  const first = result.replace('.jpg', '-1.jpg');
  return (await exists(first)) ? first : jpeg;
}

/** Of CMYK, FFmpeg knows no more than the rough colours. The converter drops the EXIF tags, which turn a photo. */
async function fromPrint(file: string, start: Buffer, scratch: string): Promise<string> {
  const args = ['-t1', '-q95', file];
  const jpeg = await converted('jpgicc', args, file, scratchFile(scratch, '.jpg'));
  const exif = start.indexOf('Exif\0\0') - 4;
  if (jpeg === file || exif < 0) return jpeg;
  const tags = start.subarray(exif, exif + 2 + start.readUInt16BE(exif + 2));
  const picture = await readFile(jpeg);
  await writeFile(jpeg, Buffer.concat([picture.subarray(0, 2), tags, picture.subarray(2)]));
  return jpeg;
}

/** What a viewer does with the picture, and its file without the tag that says so. */
async function turnOf(file: string, start: Buffer): Promise<{ turn?: string; plain?: Buffer }> {
  const head = start.toString('latin1', 0, 16);
  if (/^(II\*\0|MM\0\*)/.test(head)) {
    const plain = await readFile(file);
    const turn = turns[orientationOf(plain)];
    resetOrientation(plain);
    return turn ? { turn, plain } : {};
  }
  // Browsers do not heed that of a WebP.
  const isTagged = /^RIFF.{4}WEBPVP8X/s.test(head) && start[20]! & 8;
  const turn = turns[pngOrientation(start)];
  return turn || isTagged ? { turn, plain: stripMetadata(await readFile(file)) } : {};
}

/** Versions of FFmpeg differ in which of these tags they heed, so it gets a copy without any. */
async function upright(file: string, start: Buffer, scratch: string): Promise<string> {
  const { turn, plain } = await turnOf(file, start).catch(() => ({ turn: '', plain: undefined }));
  if (!plain) return file;
  const copy = scratchFile(scratch, '');
  await writeFile(copy, plain);
  if (!turn) return copy;
  const args = [
    ...['-protocol_whitelist', 'file', '-format_whitelist', 'png_pipe,tiff_pipe', '-i', copy],
    ...['-vf', turn, '-frames:v', '1', '-compression_level', '1'],
  ];
  return converted(ffmpeg, args, file, scratchFile(scratch, '.png'));
}

/** Enough for a colour profile behind a camera's notes and preview. */
const START_LENGTH = 1 << 18;

/** What a phone reads and this machine's FFmpeg does not, or otherwise than the browser: it gets a copy that it does. */
export async function readablePicture(
  file: string,
  scratch: string,
  { autorotate = true } = {},
): Promise<string> {
  const start = await buffer(createReadStream(file, { end: START_LENGTH - 1 })).catch(() => null);
  if (!start) return file;
  if (isHeic(start)) return fromHeic(file, scratch);
  if (start[0] === 0xff && start.includes('CMYKLab ')) return fromPrint(file, start, scratch);
  return autorotate ? upright(file, start, scratch) : file;
}
