import { execFile } from 'node:child_process';
import { existsSync } from 'node:fs';
import { open } from 'node:fs/promises';
import { promisify } from 'node:util';

async function isHeic(path: string): Promise<boolean> {
  const file = await open(path);
  try {
    const { buffer } = await file.read(Buffer.alloc(12), 0, 12, 0);
    return /^ftyp(hei|hev|mif1|msf1)/.test(buffer.toString('latin1', 4));
  } finally {
    await file.close();
  }
}

/** FFmpeg reads no photos of this kind: it gets a JPEG, where libheif's converter is installed. */
export async function withoutHeic(path: string): Promise<string> {
  if (!(await isHeic(path))) return path;
  await promisify(execFile)('heif-convert', ['-q', '95', path, `${path}.jpg`]).catch(() => {});
  // The converter numbers its copies when the file has several pictures.
  return [`${path}.jpg`, `${path}-1.jpg`].find((jpeg) => existsSync(jpeg)) ?? path;
}
