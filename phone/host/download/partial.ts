import { createHash } from 'node:crypto';
import { mkdir, open, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { decompress } from './encoding.ts';

/** What tells whether the server still has the file that a transfer began with. */
export interface Origin {
  etag?: string;
  lastModified?: string;
  /** Bytes; unknown when the server told no length. */
  total?: number;
  /** The bytes, and their total, are those of the compressed file. */
  compression?: string;
}

export function isSameOrigin(one: Origin, other: Origin): boolean {
  const differ = (key: keyof Origin) =>
    one[key] !== undefined && other[key] !== undefined && one[key] !== other[key];
  if (one.compression !== other.compression) return false;
  return !differ('etag') && !differ('lastModified') && !differ('total');
}

/** What has arrived of a file, beside its final place; it outlives the phone's process. */
export class Partial {
  readonly path: string;
  origin: Origin = {};
  private readonly notes: string;

  constructor(
    readonly file: string,
    url: string,
  ) {
    // Two addresses for one name never mix their bytes; a long name leaves room for the ending.
    const name = basename(file);
    const mark = createHash('md5').update(`${name} ${url}`).digest('hex').slice(0, 8);
    this.path = join(dirname(file), `${name.slice(0, 60)}.${mark}.part`);
    this.notes = `${this.path}.json`;
  }

  /** Bytes that are there already. */
  async size(): Promise<number> {
    try {
      this.origin = JSON.parse(await readFile(this.notes, 'utf8'));
      return (await stat(this.path)).size;
    } catch {
      this.origin = {};
      return 0;
    }
  }

  async begin(origin: Origin): Promise<void> {
    await mkdir(dirname(this.file), { recursive: true });
    // Without notes the bytes count as none, so the order makes a crash in between harmless.
    await rm(this.notes, { force: true });
    await writeFile(this.path, '');
    await writeFile(this.notes, JSON.stringify(origin));
    this.origin = origin;
  }

  open = () => open(this.path, 'r+');

  /** The last bytes that arrived. */
  async tail(length: number): Promise<Buffer> {
    const handle = await open(this.path);
    try {
      const { size } = await handle.stat();
      const { buffer } = await handle.read(Buffer.alloc(length), 0, length, size - length);
      return buffer;
    } finally {
      await handle.close();
    }
  }

  /** Puts the file in its place, and gives its size. */
  async finish(): Promise<number> {
    const { compression } = this.origin;
    if (compression) await decompress(this.path, compression, this.file);
    else await rename(this.path, this.file);
    await this.remove();
    return (await stat(this.file)).size;
  }

  async remove(): Promise<void> {
    await rm(this.notes, { force: true });
    await rm(this.path, { force: true });
  }
}
