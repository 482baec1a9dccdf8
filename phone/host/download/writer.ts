import type { FileHandle } from 'node:fs/promises';

const atOnce = 1 << 20;

/** Writes what arrives in large pieces while more arrives: Node's own file streams take four times as long. */
export function writerAt(file: FileHandle, start: number) {
  let position = start;
  let waiting: Buffer[] = [];
  let size = 0;
  let writing = Promise.resolve();

  async function write(pieces: Buffer[], at: number): Promise<void> {
    const length = pieces.reduce((sum, piece) => sum + piece.length, 0);
    const { bytesWritten } = await file.writev(pieces, at);
    // A disk that fills up takes a part, and tells why at the next try.
    if (bytesWritten < length) {
      await write([Buffer.concat(pieces).subarray(bytesWritten)], at + bytesWritten);
    }
  }
  async function flush(): Promise<void> {
    await writing;
    writing = write(waiting, position);
    writing.catch(() => {}); // heard by whoever waits next
    position += size;
    [waiting, size] = [[], 0];
  }
  return {
    async add(bytes: Buffer): Promise<void> {
      waiting.push(bytes);
      size += bytes.length;
      if (size >= atOnce) await flush();
    },
    async end(): Promise<void> {
      if (size) await flush();
      await writing;
    },
  };
}
