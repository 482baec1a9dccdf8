/*
 * Picks the decompressor for a downloaded file and unpacks it as a stream. The header is first
 * reduced to one supported name or undefined; the unpacked bytes then pass a check for error pages
 * on their way to the path that `writeAtomically` supplies.
 */
import { createReadStream, createWriteStream } from 'node:fs';
import { pipeline } from 'node:stream/promises';
import { createBrotliDecompress, createUnzip } from 'node:zlib';
import { fail } from '../fail.ts';
import { writeAtomically } from '../writeAtomically.ts';
import { refuseErrorPage } from './errorPage.ts';

/**
 * Returns the compression named by a "Content-Encoding" header, as some servers compress although
 * asked not to. Other values, such as "utf-8" or "binary", are ignored.
 */
export function compressionOf(header = ''): string | undefined {
  const names = header.toLowerCase().match(/\b(gzip|deflate|br|zstd|compress)\b/g) ?? [];
  const [name] = names;
  // Only a single layer can be undone: "gzip, br" yields two names and is refused.
  if (names.length > 1 || name === 'zstd' || name === 'compress') {
    throw fail('ENCODING', `Cannot decompress ${header}`);
  }
  return name;
}

export const decompress = (compressed: string, compression: string, file: string) =>
  writeAtomically(file, (beside) =>
    pipeline(
      createReadStream(compressed),
      compression === 'br' ? createBrotliDecompress() : createUnzip(),
      async function* (chunks: AsyncIterable<Buffer>) {
        let isEmpty = true;
        for await (const chunk of chunks) {
          // The first chunk is enough, since the check reads at most 512 bytes.
          if (isEmpty) refuseErrorPage(file, undefined, chunk);
          isEmpty = false;
          yield chunk;
        }
        // Empty output yields no chunk, so the loop has checked nothing; a media name is refused
        // here.
        if (isEmpty) refuseErrorPage(file, undefined, Buffer.alloc(0));
      },
      createWriteStream(beside),
    ),
  );
