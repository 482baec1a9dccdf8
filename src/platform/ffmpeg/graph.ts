import { PhoneError } from '../PhoneError';
import { blanks, readToken, writeToken } from './tokens';

export type FilterOption = [key: string | undefined, value: string];

export interface Filter {
  /** The separator and the labels in front of it; for the first one also the graph's `sws_flags`. */
  before: string;
  name: string;
  /** "@id", or nothing. */
  instance: string;
  options: FilterOption[];
  /** The labels behind it. */
  after: string;
}

// JavaScript's \s takes in signs that FFmpeg reads as part of a word.
const blank = `[${blanks}]*`;
export const label = String.raw`\[[^'\\[\]\s]+\]`;
const labels = `(?:${blank}${label})*`;
const scaling = new RegExp(String.raw`^${blank}(sws_flags=[\w+]+;)?`);
const head = new RegExp(String.raw`^(${labels})${blank}(\w+)(@\w+)?${blank}(=)?`);
const tail = new RegExp(`^(${labels})${blank}([,;]|$)${blank}`);
const optionName = new RegExp(String.raw`^${blank}([\w./-]*)${blank}=`);

/** Takes a filter graph apart; whatever is not plainly one is refused. */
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

/** A graph without quotes and with every special sign escaped, which FFmpeg can read in one way only. */
export const writeGraph = (filters: Filter[]): string =>
  filters
    .map(({ before, name, instance, options, after }) => {
      const text = options
        .map(([key, value]) => (key ? `${key}=` : '') + writeToken(value, ':='))
        .join(':');
      return before + name + instance + (text && `=${writeToken(text, '[],;')}`) + after;
    })
    .join('');
