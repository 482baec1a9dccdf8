export interface InlineRun {
  text: string;
  style?: 'code' | 'bold' | 'italic';
}

const span = /`([^`]+)`|\*\*([^*]+)\*\*|\*([^*]+)\*|__([^_]+)__|_([^_]+)_/g;
const styleOfGroup = ['code', 'bold', 'italic', 'bold', 'italic'] as const;

/** The runs of one line, from left to right. Spans do not nest. */
export function renderInlineStyles(line: string): InlineRun[] {
  const runs: InlineRun[] = [];
  let position = 0;
  for (const match of line.matchAll(span)) {
    const [whole, ...groups] = match;
    const group = groups.findIndex((text) => text !== undefined);
    runs.push({ text: line.slice(position, match.index) });
    runs.push({ text: groups[group]!, style: styleOfGroup[group] });
    position = match.index + whole.length;
  }
  runs.push({ text: line.slice(position) });
  return runs.filter(({ text }) => text);
}
