import { once } from 'node:events';
import { open, readFile, writeFile } from 'node:fs/promises';
import { startChild } from '../children.ts';
import { orientationOf, pngOrientation, turns, withoutOrientation } from '../exif/orientation.ts';
import { stripMetadata } from '../exif/strip.ts';
import { Tiff } from '../exif/Tiff.ts';
import { exists } from '../exists.ts';
import { fail } from '../fail.ts';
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

const isTiff = (start: Buffer): boolean =>
  /^(II[*+]\0|MM\0[*+])/.test(start.toString('latin1', 0, 4));

/**
 * Whether only phones can show a picture that starts like this: HEIC, TIFF, JPEG XL or JPEG 2000.
 * Chat apps rename them to ".jpg", so the name does not tell.
 */
export const isUnknownToBrowsers = (start: Buffer): boolean =>
  isHeic(start) ||
  isTiff(start) ||
  /^(ff0a|0000000c(4a584c|6a5020)20)/.test(start.toString('hex', 0, 8));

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

const [COMPRESSION, TILE_WIDTH, DNG_VERSION] = [0x103, 0x142, 0xc612];
/** None, fax, LZW, Deflate, PackBits and LZMA. */
const KNOWN_COMPRESSIONS = [1, 2, 3, 4, 5, 8, 0x8005, 0x80b2, 0x886d];

/**
 * Whether FFmpeg can decode a TIFF. One in tiles, or compressed as JPEG, becomes a single colour,
 * without an error. DNG is an exception.
 */
function isKnownTiff(bytes: Buffer): boolean {
  if (bytes.readUInt16BE(2) !== 42 && bytes.readUInt16LE(2) !== 42) return false; // BigTIFF
  try {
    const tiff = new Tiff(bytes);
    const compression = tiff.findInMain(COMPRESSION);
    const isKnown = !compression || KNOWN_COMPRESSIONS.includes(tiff.readShort(compression));
    return (isKnown && !tiff.findInMain(TILE_WIDTH)) || !!tiff.findInMain(DNG_VERSION);
  } catch {
    return true; // FFmpeg reports that the file is cut off.
  }
}

/** Rewrites a TIFF so that FFmpeg can decode it. */
async function fromTiff(file: string, scratch: string): Promise<string> {
  // Only the first page. By default, a comma precedes its number, but the name may contain one.
  const args = ['-,=\n', '-s', '-c', 'none', `${file}\n0`];
  const copy = await converted('tiffcp', args, file, scratchFile(scratch, '.tiff'));
  if (copy !== file) return copy;
  // Also decodes the first version of JPEG compression, but drops transparency and colour profile.
  const plain = await converted('tiff2rgba', ['-n', file], file, scratchFile(scratch, '.tiff'));
  if (plain === file) throw fail('NO_PICTURE', 'Not a TIFF that FFmpeg or libtiff can decode');
  return plain;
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
export async function startOf(file: string, length = START_LENGTH): Promise<Buffer> {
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
  if (isTiff(start) && !isKnownTiff(await readFile(file))) {
    return readablePicture(await fromTiff(file, scratch), scratch, { autorotate });
  }
  return autorotate ? upright(file, start, scratch) : file;
}
