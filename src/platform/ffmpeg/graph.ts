import { PhoneError } from '../PhoneError';
import { blanks, readToken, writeToken } from './tokens';

export type FilterOption = [key: string | undefined, value: string];

export interface Filter {
  /**
   * The separator and input labels before the filter; for the first filter, also the graph's
   * `sws_flags`.
   */
  before: string;
  name: string;
  /** "@id" of the filter, or ''. */
  instance: string;
  options: FilterOption[];
  /** Output labels after the filter. */
  after: string;
}

// Not "\s", which matches characters that FFmpeg treats as part of a word.
const blank = `[${blanks}]*`;
export const label = String.raw`\[[^'\\[\]\s]+\]`;
const labels = `(?:${blank}${label})*`;
const scaling = new RegExp(String.raw`^${blank}(sws_flags=[\w+]+;)?`);
const head = new RegExp(String.raw`^(${labels})${blank}(\w+)(@\w+)?${blank}(=)?`);
const tail = new RegExp(`^(${labels})${blank}([,;]|$)${blank}`);
const optionName = new RegExp(String.raw`^${blank}([\w./-]*)${blank}=`);

/** Parses a filter graph; throws for anything ambiguous. */
export function parseGraph(graph: string): Filter[] {
  const filters: Filter[] = [];
  let rest = graph;
  const take = (part: RegExp) => {
    const found = part.exec(rest);
    if (!found) throw new PhoneError(`Not a filter graph from here on: ${rest}`, 'EINVAL');
    rest = rest.slice(found[0].length);
    return found;
  };
  let [, separator = ''] = take(scaling);
  do {
    const [, inputs = '', name = '', instance = '', hasOptions] = take(head);
    const [options, end] = hasOptions ? readToken(rest, 0, '[],;') : ['', 0];
    rest = rest.slice(end);
    const [, outputs = '', next = ''] = take(tail);
    const [before, after] = [withoutBlanks(separator + inputs), withoutBlanks(outputs)];
    filters.push({ before, name, instance, options: parseOptions(options), after });
    separator = next;
  } while (rest);
  return filters;
}

const withoutBlanks = (text: string) => text.replace(new RegExp(`[${blanks}]`, 'g'), '');

function parseOptions(text: string): FilterOption[] {
  const options: FilterOption[] = [];
  let at = 0;
  while (at < text.length) {
    const [start, key] = optionName.exec(text.slice(at)) ?? [''];
    if (key === undefined && options.at(-1)?.[0] !== undefined) {
      throw new PhoneError(`No name in front of ${text.slice(at)}`, 'EINVAL');
    }
    const [value, end] = readToken(text, at + start.length, ':');
    options.push([key, value]);
    at = end + 1;
  }
  return options;
}

/**
 * Writes a filter graph without quotes and with all special characters escaped, so that it has only
 * one meaning.
 */
export const writeGraph = (filters: Filter[]): string =>
  filters
    .map(({ before, name, instance, options, after }) => {
      const text = options
        .map(([key, value]) => (key ? `${key}=` : '') + writeToken(value, ':='))
        .join(':');
      return before + name + instance + (text && `=${writeToken(text, '[],;')}`) + after;
    })
    .join('');
