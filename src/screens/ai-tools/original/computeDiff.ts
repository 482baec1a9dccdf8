interface DiffRun {
  type: 'equal' | 'insert' | 'delete';
  text: string;
}

/** Larger texts would block a phone for seconds. */
const MAX_CELLS = 25_000_000;

const codePointsOf = (text: string) => Uint32Array.from(text, (letter) => letter.codePointAt(0)!);

/**
 * Computes the longest common subsequence. To save memory, it stores one bit per cell (whether to
 * go left), and the lengths of only two rows.
 */
function insertionsOf(source: Uint32Array, rewritten: Uint32Array) {
  const width = rewritten.length;
  const bits = new Uint8Array(Math.ceil((source.length * width) / 8));
  let above = new Uint16Array(width + 1);
  let row = new Uint16Array(width + 1);
  for (let i = 0; i < source.length; i++) {
    const letter = source[i];
    for (let j = 0, cell = i * width; j < width; j++, cell++) {
      if (letter === rewritten[j]) row[j + 1] = above[j]! + 1;
      else if (row[j]! < above[j + 1]!) row[j + 1] = above[j + 1]!;
      else {
        row[j + 1] = row[j]!;
        bits[cell >> 3]! |= 1 << (cell & 7);
      }
    }
    [above, row] = [row, above];
  }
  return (i: number, j: number): boolean => {
    const cell = i * width + j;
    return !!(bits[cell >> 3]! & (1 << (cell & 7)));
  };
}

/**
 * Puts deletions before insertions. If the texts are too long, it returns the rewritten text
 * without marks.
 */
export function computeDiff(sourceText: string, rewrittenText: string): DiffRun[] {
  const [source, rewritten] = [codePointsOf(sourceText), codePointsOf(rewrittenText)];
  const runs: DiffRun[] = [];
  let [i, j] = [source.length, rewritten.length];
  const isEqual = () => i > 0 && j > 0 && source[i - 1] === rewritten[j - 1];

  function step(type: DiffRun['type']): void {
    const letter = String.fromCodePoint(type === 'delete' ? source[i - 1]! : rewritten[j - 1]!);
    const last = runs.at(-1);
    if (last?.type === type) last.text = letter + last.text;
    else runs.push({ type, text: letter });
    if (type !== 'insert') i--;
    if (type !== 'delete') j--;
  }

  // The common end does not need the table. Skipping the common start as well would change the
  // result.
  while (isEqual()) step('equal');
  if (i * j > MAX_CELLS) return [{ type: 'equal', text: rewrittenText }];
  const isInsertion = insertionsOf(source.subarray(0, i), rewritten.subarray(0, j));
  while (i > 0 || j > 0) {
    if (isEqual()) step('equal');
    else step(j > 0 && (i === 0 || isInsertion(i - 1, j - 1)) ? 'insert' : 'delete');
  }
  return runs.reverse();
}
