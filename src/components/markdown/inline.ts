/** Markers between letters, digits or brackets are literal text, e.g. in 3*4, 2**3 and x_y_z. */
export const inlineMarks = [
  ['bold', String.raw`(?:(?<!\d)\*\*|\*\*(?!\d))([^*]+)\*\*`],
  ['bold', String.raw`(?<![a-z\d])__([^_]+)__(?![a-z\d])`],
  ['italic', String.raw`(?<![a-z\d)*])\*(?!\s)([^*]+)(?<!\s)\*(?![a-z\d(*])`],
  ['italic', String.raw`(?<![a-z\d_])_(?!\s)([^_]+)(?<!\s)_(?![a-z\d_])`],
  ['code', '`([^`]+)`'],
] as const;

export interface InlineRun {
  text: string;
  style?: (typeof inlineMarks)[number][0];
}

const span = new RegExp(inlineMarks.map(([, pattern]) => pattern).join('|'), 'gi');

/** Splits a line into runs of the same style. Nested styles are not supported. */
export function renderInlineStyles(line: string): InlineRun[] {
  const runs: InlineRun[] = [];
  let position = 0;
  for (const match of line.matchAll(span)) {
    const [whole, ...groups] = match;
    const group = groups.findIndex((text) => text !== undefined);
    runs.push({ text: line.slice(position, match.index) });
    runs.push({ text: groups[group]!, style: inlineMarks[group]![0] });
    position = match.index + whole.length;
  }
  runs.push({ text: line.slice(position) });
  return runs.filter(({ text }) => text);
}
