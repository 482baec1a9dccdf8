import { once } from 'node:events';
import { open, readFile, writeFile } from 'node:fs/promises';
import { startChild } from '../children.ts';
import { orientationOf, pngOrientation, turns, withoutOrientation } from '../exif/orientation.ts';
import { stripMetadata } from '../exif/strip.ts';
import { exists } from '../exists.ts';
import { ffmpeg } from './programs.ts';
import { scratchFile } from './scratchFile.ts';

/**
 * Runs a converter and returns its result; if the program is missing or fails, returns the source.
 */
async function converted(command: string, args: string[], source: string, result: string) {
  const converter = startChild(command, [...args, result], { stdio: 'ignore' });
  const [code] = await once(converter, 'close').catch(() => []);
  return code === 0 ? result : source;
}

/** HEIC, which browsers and some builds of FFmpeg cannot read. */
export const isHeic = (start: Buffer): boolean =>
  /^ftyp(hei|hev|mif1|msf1)/.test(start.toString('latin1', 4, 12));

/**
 * Converts HEIC to JPEG. For a file with several pictures, heif-convert numbers the results; phones
 * show the first.
 */
async function fromHeic(file: string, scratch: string): Promise<string> {
  const result = scratchFile(scratch, '.jpg');
  const jpeg = await converted('heif-convert', ['-q', '95', file], file, result);
  const first = result.replace('.jpg', '-1.jpg');
  const made = (await exists(first)) ? first : jpeg;
  // The pixels are upright, but heif-convert copies the EXIF block, whose orientation would turn
  // them again.
  if (made !== file) await writeFile(made, stripMetadata(await readFile(made)));
  return made;
}

/**
 * Converts CMYK to RGB, because FFmpeg gets these colours wrong. jpgicc drops the EXIF block, which
 * is put back for its orientation.
 */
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

/** The filters that turn the picture upright, and its bytes without the orientation tag. */
async function turnOf(file: string, start: Buffer): Promise<{ turn?: string; plain?: Buffer }> {
  const head = start.toString('latin1', 0, 16);
  if (/^(II\*\0|MM\0\*)/.test(head)) {
    const tiff = await readFile(file);
    const turn = turns[orientationOf(tiff)];
    return turn ? { turn, plain: withoutOrientation(tiff) } : {};
  }
  // Browsers ignore the orientation tag of a WebP.
  const isTagged = /^RIFF.{4}WEBPVP8X/s.test(head) && start[20]! & 8;
  const turn = turns[pngOrientation(start)];
  return turn || isTagged ? { turn, plain: stripMetadata(await readFile(file)) } : {};
}

/**
 * FFmpeg's versions differ in which orientation tags they apply, so it gets a copy that is upright
 * and has none.
 */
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

/** Bytes to read: enough for a colour profile that follows the camera's notes and preview. */
const START_LENGTH = 1 << 18;

/** Reads at once, because each of a stream's chunks would delay the start of FFmpeg. */
async function startOf(file: string, length = START_LENGTH): Promise<Buffer> {
  const opened = await open(file);
  try {
    const { buffer, bytesRead } = await opened.read(Buffer.alloc(length));
    return buffer.subarray(0, bytesRead);
  } finally {
    await opened.close();
  }
}

/** Asks the content, because many a PNG is named ".jpg". */
export const isJpeg = async (file: string): Promise<boolean> =>
  (await startOf(file, 3)).toString('hex') === 'ffd8ff';

/**
 * Returns a copy that this machine's FFmpeg reads as phones and browsers do, or the file itself if
 * that is fine.
 */
export async function readablePicture(
  file: string,
  scratch: string,
  { autorotate = true } = {},
): Promise<string> {
  const start = await startOf(file).catch(() => null);
  if (!start) return file;
  if (isHeic(start)) return fromHeic(file, scratch);
  if (start[0] === 0xff && start.includes('CMYKLab ')) return fromPrint(file, start, scratch);
  return autorotate ? upright(file, start, scratch) : file;
}
