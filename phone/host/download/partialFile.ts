import { createHash } from 'node:crypto';
import { mkdir, open, readFile, rename, rm, stat, writeFile } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { decompress } from './encoding.ts';

/** Identifies the server's version of a file, to tell whether a download can be resumed. */
export interface Origin {
  etag?: string;
  lastModified?: string;
  /** Bytes; undefined when the server sent no length. */
  total?: number;
  /** If set, the received bytes and `total` are those of the compressed file. */
  compression?: string;
}

export function isSameOrigin(one: Origin, other: Origin): boolean {
  const differ = (key: keyof Origin) =>
    one[key] !== undefined && other[key] !== undefined && one[key] !== other[key];
  if (one.compression !== other.compression) return false;
  return !differ('etag') && !differ('lastModified') && !differ('total');
}

/** The partial file of a download, beside its final path. It survives a restart of the phone. */
export class PartialFile {
  readonly path: string;
  origin: Origin = {};
  /** Offset at which the latest response without a length ended. */
  lastEnd?: number;
  private readonly notes: string;

  constructor(
    readonly file: string,
    url: string,
  ) {
    // The hash keeps two URLs with the same file name apart; the name is cut to leave room for it.
    const name = basename(file);
    const mark = createHash('md5').update(`${name} ${url}`).digest('hex').slice(0, 8);
    this.path = join(dirname(file), `${name.slice(0, 60)}.${mark}.part`);
    this.notes = `${this.path}.json`;
  }

  /** Loads the state of an earlier try and returns the number of bytes received so far. */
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
    // In this order a crash in between is harmless: without the notes, the received bytes are
    // ignored.
    await rm(this.notes, { force: true });
    await writeFile(this.path, '');
    await writeFile(this.notes, JSON.stringify(origin));
    this.origin = origin;
  }

  open = () => open(this.path, 'r+');

  /** The last `length` bytes received. */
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

  /** Moves the complete file to its final path and returns its size. */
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
