import { fileSystem } from '@/platform/fileSystem';
import { toHex } from '@/services/codec/hex';

/** The first bytes of each format, in hex. */
const SIGNATURES = {
  image: {
    '.jpg': /^ffd8ff/,
    '.png': /^89504e47/,
    '.gif': /^47494638/,
    '.webp': /^52494646.{8}57454250/,
    '.bmp': /^424d/,
    '.tiff': /^(49492[ab]00|4d4d002[ab])/,
    '.heic': /^.{8}66747970(686569|686576|6d696631)/,
    '.avif': /^.{8}66747970617669(66|73)/,
    '.ico': /^00000100/,
  },
  audio: {
    '.mp3': /^(494433|ff[ef][2-7ab])/,
    '.aac': /^fff[0189]/,
    '.m4a': /^.{8}66747970/,
    '.ogg': /^4f676753/,
    '.flac': /^664c6143/,
    '.wav': /^52494646.{8}57415645/,
  },
};

export const IMAGE_EXTENSIONS: readonly string[] = Object.keys(SIGNATURES.image);

/**
 * Returns the extension for the content of a file, whose name may have none or a wrong one.
 * Undefined for other formats.
 */
export async function detectExtension(
  uri: string,
  type: keyof typeof SIGNATURES,
): Promise<string | undefined> {
  const head = await fileSystem.readHead(uri, 12).catch(() => []);
  const hex = toHex(Uint8Array.from(head));
  return Object.entries(SIGNATURES[type]).find(([, signature]) => signature.test(hex))?.[0];
}
