/** Order in which a block lists the lengths of the codes that its lengths are written with. */
const LENGTH_ORDER = [16, 17, 18, 0, 8, 7, 9, 6, 10, 5, 11, 4, 12, 3, 13, 2, 14, 1, 15];
const LONGEST_CODE = 15;
const END_OF_BLOCK = 256;
/** Among the symbols after the end of a block. */
const LONGEST_REPETITION = 28;
/** Kinds of blocks. */
const [STORED, FIXED] = [0, 1];

/** A Huffman code: how many symbols have each length, and the symbols in the order of their codes. */
interface Code {
  counts: number[];
  symbols: number[];
}
/** The codes of a block: for bytes and lengths of repetitions, and for their distances. */
type Codes = [Code, Code];

function codeOf(lengths: number[]): Code {
  const ofLength = Array.from({ length: LONGEST_CODE + 1 }, (): number[] => []);
  for (const [symbol, length] of lengths.entries()) if (length) ofLength[length]!.push(symbol);
  return { counts: ofLength.map(({ length }) => length), symbols: ofLength.flat() };
}

const repeat = (length: number, count: number): number[] => Array(count).fill(length);
const fixedLengths = [...repeat(8, 144), ...repeat(9, 112), ...repeat(7, 24), ...repeat(8, 8)];
const fixedCodes: Codes = [codeOf(fixedLengths), codeOf(repeat(5, 30))];

/**
 * Counts the bytes that deflated data (RFC 1951) unpacks to, up to about `limit`, without unpacking
 * them. Fails if the data is damaged.
 */
export function inflatedSize(bytes: Uint8Array, start: number, limit: number): number {
  let position = start * 8;
  let size = 0;

  function read(count: number): number {
    if (position + count > bytes.length * 8) throw new Error('The file is damaged');
    let value = 0;
    for (let at = 0; at < count; at++, position++) {
      value |= ((bytes[position >>> 3]! >> (position & 7)) & 1) << at;
    }
    return value;
  }

  function decode({ counts, symbols }: Code): number {
    for (let [length, code, first, index] = [1, 0, 0, 0]; length <= LONGEST_CODE; length++) {
      code = code * 2 + read(1);
      const count = counts[length]!;
      first *= 2;
      if (code < first + count) return symbols[index + code - first]!;
      [first, index] = [first + count, index + count];
    }
    throw new Error('The file is damaged');
  }

  function readCodes(): Codes {
    const [symbols, distances, listed] = [read(5) + 257, read(5) + 1, read(4) + 4];
    const own = repeat(0, LENGTH_ORDER.length);
    for (const symbol of LENGTH_ORDER.slice(0, listed)) own[symbol] = read(3);
    const code = codeOf(own);
    const lengths: number[] = [];
    while (lengths.length < symbols + distances) {
      const length = decode(code);
      if (length < 16) lengths.push(length);
      else if (length === 16) lengths.push(...repeat(lengths.at(-1) ?? 0, 3 + read(2)));
      else lengths.push(...repeat(0, length === 17 ? 3 + read(3) : 11 + read(7)));
    }
    return [codeOf(lengths.slice(0, symbols)), codeOf(lengths.slice(symbols))];
  }

  function countBlock([lengths, distances]: Codes): void {
    while (size <= limit) {
      const symbol = decode(lengths);
      if (symbol === END_OF_BLOCK) return;
      size += symbol < END_OF_BLOCK ? 1 : readLength(symbol - END_OF_BLOCK - 1);
      // The distance of a repetition does not matter here.
      if (symbol > END_OF_BLOCK) read(Math.max(0, (decode(distances) >> 1) - 1));
    }
  }

  function readLength(step: number): number {
    if (step === LONGEST_REPETITION) return 258;
    const extra = Math.max(0, (step >> 2) - 1);
    return 3 + read(extra) + (step < 4 ? step : (4 + (step & 3)) << extra);
  }

  for (let isLast = false; !isLast && size <= limit; ) {
    isLast = read(1) === 1;
    const kind = read(2);
    if (kind === STORED) {
      position = (position + 7) & ~7;
      const length = read(16);
      position += 16 + length * 8;
      size += length;
    } else countBlock(kind === FIXED ? fixedCodes : readCodes());
  }
  return size;
}
