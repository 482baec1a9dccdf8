import type { GuideResult, SpeakerSummary } from './results';

// Reads incomplete JSON while it is being received. Finds values by key at any depth, and pairs
// them by their order.

const ESCAPES: Record<string, string> = { n: '\n', r: '\r', t: '\t' };

/** Reads a string from behind its opening quote to the closing one, or to the end of the text. */
function sliceJsonStringValue(json: string, start: number) {
  let end = start;
  while (end < json.length && json[end] !== '"') end += json[end] === '\\' ? 2 : 1;
  const text = json
    .slice(start, end)
    .replace(/\\(?:u([\da-fA-F]{4})|([\s\S]))/g, (_, code?: string, sign = '') =>
      code ? String.fromCharCode(Number.parseInt(code, 16)) : (ESCAPES[sign] ?? sign),
    );
  return { text, endIndex: end + 1 };
}

const valuePositions = (json: string, key: string, opening = ''): number[] =>
  [...json.matchAll(new RegExp(`"${key}"\\s*:\\s*${opening}`, 'g'))].map(
    (match) => match.index + match[0].length,
  );

const stringsOf = (json: string, key: string): string[] =>
  valuePositions(json, key, '"').map((at) => sliceJsonStringValue(json, at).text);

/** Returns strings, or the leading digits of numbers. Other values become ''. */
const scalarsOf = (json: string, key: string): string[] =>
  valuePositions(json, key).map((at) =>
    json[at] === '"' ? sliceJsonStringValue(json, at + 1).text : /^\d*/.exec(json.slice(at))![0],
  );

function extractKeywordsListArray(json: string): string[] {
  const keywords: string[] = [];
  let [at = json.length] = valuePositions(json, 'keywords_list', '\\[');
  while (at < json.length && json[at] !== ']') {
    if (json[at++] !== '"') continue;
    const { text, endIndex } = sliceJsonStringValue(json, at);
    if (text) keywords.push(text);
    at = endIndex;
  }
  return keywords;
}

/** Combines columns of different lengths to rows, without empty ones. */
const rowsOf = (...columns: string[][]): string[][] =>
  Array.from({ length: Math.max(...columns.map(({ length }) => length)) }, (_, index) =>
    columns.map((column) => column[index] ?? ''),
  ).filter((row) => row.some(Boolean));

export const parseStreamingGuidePartial = (json: string): GuideResult => ({
  keywords_list: extractKeywordsListArray(json),
  summary: stringsOf(json, 'summary')[0] ?? '',
  chapter_overview: rowsOf(
    scalarsOf(json, 'chapter_time'),
    stringsOf(json, 'chapter_name'),
    stringsOf(json, 'chapter_content'),
  ).map(([chapter_time = '', chapter_name = '', chapter_content = '']) => ({
    chapter_time,
    chapter_name,
    chapter_content,
  })),
});

export const parseStreamingSpeechSummaryPartial = (json: string): SpeakerSummary[] =>
  rowsOf(scalarsOf(json, 'spk'), stringsOf(json, 'summary')).map(([spk = '', summary = '']) => ({
    spk,
    summary,
  }));
