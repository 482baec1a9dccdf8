import { inflatedSize } from './inflatedSize';

/** Far more than a list of links takes. Larger files would freeze the app. */
const MAX_SIZE = 50 * 1024 * 1024;

export function rejectLargeFile(size: number): void {
  if (size > MAX_SIZE) throw new Error('The file is too large');
}

const END_OF_DIRECTORY = 0x06054b50;
/** In place of a size that follows as 64 bits, as some programs write it for small files too. */
const FOLLOWS = 0xffffffff;
const LONG_SIZES = 1;

const DEFLATED = 8;

/**
 * Fails if the content of a ZIP file is too large, by its directory or, as that may state any size,
 * by the data itself.
 */
export function refuseLargeContent(bytes: Uint8Array): void {
  const file = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const short = (at: number) => file.getUint16(at, true);
  const long = (at: number) => file.getUint32(at, true);

  /** Bytes that the file with this header unpacks to. */
  function sizeAt(header: number): number {
    const data = header + 30 + short(header + 26) + short(header + 28);
    return short(header + 8) === DEFLATED ? inflatedSize(bytes, data, MAX_SIZE) : 0;
  }

  // Starts where the parser does, so that it finds the same one.
  let end = bytes.length - 4;
  while (long(end) !== END_OF_DIRECTORY) end--;
  let size = 0;
  let entry = long(end + 16);
  // The number is stated twice.
  for (let left = Math.max(short(end + 8), short(end + 10)); left > 0; left--) {
    const extra = entry + 46 + short(entry + 28);
    const next = extra + short(entry + 30);
    let stated = long(entry + 24);
    for (let field = extra; stated === FOLLOWS && field < next; field += 4 + short(field + 2)) {
      if (short(field) === LONG_SIZES) stated = long(field + 4) + long(field + 8) * 2 ** 32;
    }
    rejectLargeFile(size + stated);
    size += Math.max(stated, sizeAt(long(entry + 42)));
    rejectLargeFile(size);
    entry = next + short(entry + 32);
  }
}
