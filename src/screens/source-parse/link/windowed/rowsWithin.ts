export interface DrawnRows {
  first: number;
  /** Index after the last rendered row. */
  end: number;
  /** Total heights of the rows before and after the rendered ones. */
  before: number;
  after: number;
}

/** Returns the rows that are at least partly between `from` and `to`. */
export function rowsWithin(
  count: number,
  heightOf: (index: number) => number,
  from: number,
  to: number,
): DrawnRows {
  let first = 0;
  let before = 0;
  while (first < count && before + heightOf(first) <= from) before += heightOf(first++);
  let end = first;
  let bottom = before;
  while (end < count && bottom < to) bottom += heightOf(end++);
  let after = 0;
  for (let index = end; index < count; index++) after += heightOf(index);
  return { first, end, before, after };
}
