export interface DrawnRows {
  first: number;
  /** Not drawn any more. */
  end: number;
  /** Heights of what is left out before and after. */
  before: number;
  after: number;
}

/** The rows that lie at least partly between two heights. */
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
