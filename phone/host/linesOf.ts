import { closeSync, openSync, readSync } from 'node:fs';
import { isMissing } from './exists.ts';

const NEW_LINE = 10;

/**
 * Yields the lines of a text file, even one too large for a single string (512 MB in Node); none if
 * it does not exist.
 */
export function* linesOf(path: string): Generator<string> {
  let file: number;
  try {
    file = openSync(path, 'r');
  } catch (error) {
    if (isMissing(error)) return;
    throw error;
  }
  try {
    const piece = Buffer.alloc(1 << 20);
    const begun: Buffer[] = [];
    for (let length = readSync(file, piece); length; length = readSync(file, piece)) {
      let start = 0;
      for (let end = piece.indexOf(NEW_LINE); end >= 0 && end < length; ) {
        yield Buffer.concat([...begun.splice(0), piece.subarray(start, end)]).toString();
        start = end + 1;
        end = piece.indexOf(NEW_LINE, start);
      }
      begun.push(Buffer.from(piece.subarray(start, length)));
    }
    yield Buffer.concat(begun).toString();
  } finally {
    closeSync(file);
  }
}
