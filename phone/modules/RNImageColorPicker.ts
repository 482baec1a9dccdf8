import type { RNImageColorPicker } from '../../src/platform/contracts/RNImageColorPicker.ts';
import { locate } from '../host/addresses.ts';
import { convertPicture } from '../host/convertPicture.ts';
import { implement } from '../host/modules.ts';

/** Cached, because a drag reads many pixels of one picture. */
let cached: { uri: string; bitmap: Promise<Buffer> } | undefined;

const decode = async (uri: string) =>
  convertPicture(['-i', await locate(uri), '-pix_fmt', 'bgr24'], '.bmp');

const pixelAt = (share: number, size: number) =>
  Math.max(0, Math.min(size - 1, Math.floor(share * size) || 0));

/** Reads a pixel. A BMP's rows start at the bottom and are padded to a multiple of four bytes. */
function colorAt(bitmap: Buffer, x: number, y: number): string {
  const [start, width, height] = [
    bitmap.readInt32LE(10),
    bitmap.readInt32LE(18),
    bitmap.readInt32LE(22),
  ];
  const stride = Math.ceil((width * 3) / 4) * 4;
  const at = start + (height - 1 - pixelAt(y, height)) * stride + pixelAt(x, width) * 3;
  return `#${bitmap.readUIntLE(at, 3).toString(16).padStart(6, '0').toUpperCase()}`;
}

export default implement<RNImageColorPicker>({
  async getPixelColor(uri, x, y) {
    if (cached?.uri !== uri) cached = { uri, bitmap: decode(uri) };
    const asked = cached;
    try {
      return colorAt(await asked.bitmap, x, y);
    } catch (error) {
      if (cached === asked) cached = undefined;
      throw error;
    }
  },
  clearCache() {
    cached = undefined;
    return true;
  },
});
