import { fail } from '../fail.ts';
import { GIF_END, GIF_EXTENSION, gifBlocks } from './gifBlocks.ts';
import { END, jpegSegments } from './jpegSegments.ts';

const broken = () => fail('NO_PICTURE', 'Not a whole JPEG, PNG, WebP or GIF');

const COMMENT = 0xfe;
/**
 * Application segments that affect how the picture is displayed: density, colour profile and colour
 * model.
 */
const drawingSegments = /^(JFIF\0|ICC_PROFILE\0|Adobe)/;

/**
 * Also cuts off what follows the end marker: phones append pictures and videos with metadata of
 * their own.
 */
function stripJpeg(jpeg: Buffer): Buffer[] {
  const kept = [jpeg.subarray(0, 2)];
  for (const { marker, start, end } of jpegSegments(jpeg)) {
    const isMetadata = marker === COMMENT || marker >> 4 === 0xe;
    if (!isMetadata || drawingSegments.test(jpeg.toString('latin1', start + 4, start + 16))) {
      kept.push(jpeg.subarray(start, end));
    }
    if (marker === END) return kept;
  }
  throw broken();
}

const pngChunks =
  /^(IHDR|PLTE|IDAT|IEND|tRNS|gAMA|cHRM|sRGB|iCCP|cICP|sBIT|bKGD|pHYs|acTL|fcTL|fdAT)$/;

function stripPng(png: Buffer): Buffer[] {
  const kept = [png.subarray(0, 8)];
  for (let at = 8; at + 12 <= png.length; ) {
    const end = at + 12 + png.readUInt32BE(at);
    const type = png.toString('latin1', at + 4, at + 8);
    if (pngChunks.test(type)) kept.push(png.subarray(at, end));
    if (type === 'IEND') return kept;
    at = end;
  }
  throw broken();
}

const webpChunks = /^(VP8[ LX]|ALPH|ANIM|ANMF|ICCP)$/;
const HAS_EXIF_OR_XMP = 0b1100;

function stripWebp(webp: Buffer): Buffer[] {
  const length = 8 + webp.readUInt32LE(4);
  if (length > webp.length) throw broken();
  const chunks: Buffer[] = [];
  for (let at = 12; at + 8 <= length; ) {
    const size = webp.readUInt32LE(at + 4);
    const chunk = Buffer.from(webp.subarray(at, at + 8 + size + (size % 2)));
    const type = chunk.toString('latin1', 0, 4);
    if (type === 'VP8X') chunk[8]! &= ~HAS_EXIF_OR_XMP;
    if (webpChunks.test(type)) chunks.push(chunk);
    at += chunk.length;
  }
  const header = Buffer.from(webp.subarray(0, 12));
  header.writeUInt32LE(
    chunks.reduce((sum, chunk) => sum + chunk.length, 4),
    4,
  );
  return [header, ...chunks];
}

const APPLICATION = 0xff;

/** Whether a block is metadata: only the frame timing and the loop count affect the display. */
function isGifMetadata(block: Buffer): boolean {
  if (block[0] !== GIF_EXTENSION || block[1] === 0xf9) return false;
  return block[1] !== APPLICATION || !/^(NETSCAPE|ANIMEXTS)/.test(block.toString('latin1', 3, 11));
}

const stripGif = (gif: Buffer): Buffer[] => [
  ...[...gifBlocks(gif)].filter((block) => !isGifMetadata(block)),
  Buffer.of(GIF_END),
];

const strippers = { '.jpg': stripJpeg, '.png': stripPng, '.webp': stripWebp, '.gif': stripGif };

/** Detects the format by the first bytes; the file's name is ignored. */
export function extensionOf(picture: Buffer): keyof typeof strippers {
  if (picture.toString('hex', 0, 2) === 'ffd8') return '.jpg';
  if (picture.toString('latin1', 1, 4) === 'PNG') return '.png';
  if (picture.toString('latin1', 8, 12) === 'WEBP') return '.webp';
  if (picture.toString('latin1', 0, 3) === 'GIF') return '.gif';
  throw broken();
}

/** Removes everything but the parts known to be needed for display. The pixels stay unchanged. */
export const stripMetadata = (picture: Buffer): Buffer =>
  Buffer.concat(strippers[extensionOf(picture)](picture));
