// The fields of a result can have various structures. These functions always return a list, which
// may be empty.
import { markdownToPlainText } from '@/components';
import { isRecord } from '@/services/json';
import { cutTo, type Fields, fieldsOf, textOf, textsOf } from '../model/content';

/** A section of a post's text, in Markdown. */
export interface NeirongTab {
  label: string;
  content: string;
}

/**
 * Accepts one URL or a list. Only one level is flattened, so a list inside the list is dropped, as
 * are numbers, objects and empty strings. URLs aren't trimmed.
 */
export const resultImageUrls = (value: unknown): string[] =>
  [value].flat().filter((url): url is string => typeof url === 'string' && url !== '');

/** Returns the `items` or `text` of an object, or any other value unchanged. */
function unwrap(value: unknown): unknown {
  // A list in `items` comes before `text`. If neither has the expected type, the object itself is
  // returned, so the callers must still handle objects.
  const { items, text } = fieldsOf(value);
  if (Array.isArray(items)) return items;
  return typeof text === 'string' ? text : value;
}

/**
 * Leaves out the two keys that unwrap reads, so that the others can serve as labelled sections.
 */
export const namedEntries = (fields: Fields) =>
  Object.entries(fields).filter(([key]) => key !== 'items' && key !== 'text');

/**
 * Calls itself for nested values: a list becomes lines, an object becomes `key: value` lines, and
 * empty parts vanish on each level. Null and undefined give an empty string.
 */
export function formatVisionValue(wrapped: unknown): string {
  const value = unwrap(wrapped);
  if (Array.isArray(value)) return value.map(formatVisionValue).filter(Boolean).join('\n');
  if (!isRecord(value)) return String(value ?? '').trim();
  return Object.entries(value)
    .map(([key, entry]) => [key, formatVisionValue(entry)])
    .filter(([, text]) => text)
    .map((line) => line.join(': '))
    .join('\n');
}

export function visionToStringLines(wrapped: unknown): string[] {
  const value = unwrap(wrapped);
  // Plain text is split at line breaks, whereas an entry of a list stays whole even if it contains
  // some.
  if (!Array.isArray(value)) return textsOf(textOf(value).split('\n'));
  return textsOf(value.map((line) => (isRecord(line) ? line.text : line)));
}

export function visionToProductTopics(value: unknown): string[] {
  const topics = visionToStringLines(value).flatMap((line) => {
    // The split counts only if at least two pieces have text: '#a，#b' becomes two topics, but 'x,'
    // stays as it is, with its comma.
    const pieces = textsOf(line.split(/[,，]/));
    return pieces.length > 1 ? pieces : [line];
  });
  return [...new Set(topics)];
}

export const BODY_LABEL = '正文';

/**
 * Filters after the labels are assigned, so the numbers still match the positions in the input:
 * ['', 'x'] gives only '正文 2'.
 */
const tabsOf = (entries: [label: string, value: unknown][]): NeirongTab[] =>
  entries
    .map(([label, value]) => ({ label, content: formatVisionValue(value) }))
    .filter(({ content }) => content);

const numberedTabs = (values: unknown[]) =>
  tabsOf(values.map((value, index) => [`${BODY_LABEL} ${index + 1}`, value]));

export function parseNeirongTabs(wrapped: unknown): NeirongTab[] {
  const value = unwrap(wrapped);
  if (Array.isArray(value)) return numberedTabs(value);
  // Reads `wrapped` instead of `value`, because unwrap has already replaced an object that has
  // `text` by that text. Named sections would be lost otherwise.
  const named = tabsOf(
    namedEntries(fieldsOf(wrapped)).map(([key, entry]) => [cutTo(key, 8), entry]),
  );
  if (named.length) return named;
  const paragraphs = textsOf(textOf(value).split(/\n{2,}/));
  // A single paragraph gets the label without a number. This branch also formats values that
  // aren't text, such as 5.
  return paragraphs.length > 1 ? numberedTabs(paragraphs) : tabsOf([[BODY_LABEL, value]]);
}

/**
 * Falls back to the Markdown source if the conversion leaves nothing, so text that isn't blank
 * can't turn into an empty body.
 */
export const plainNeirongFromMarkdown = (text: string): string =>
  markdownToPlainText(text).trim() || text.trim();
