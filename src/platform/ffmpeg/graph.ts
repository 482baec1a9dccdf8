import { PhoneError } from '../PhoneError';
import { readToken, writeToken } from './tokens';

export type FilterOption = [key: string | undefined, value: string];

export interface Filter {
  /** The separator and the labels in front of it. */
  before: string;
  name: string;
  /** "@id", or nothing. */
  instance: string;
  options: FilterOption[];
  /** The labels behind it. */
  after: string;
}

const labels = String.raw`(?:\s*\[[\w:.?-]+\])*`;
const head = new RegExp(String.raw`^(${labels})\s*(\w+)(@\w+)?\s*(=)?`);
const tail = new RegExp(String.raw`^(${labels})\s*([,;]|$)\s*`);

/** Takes a filter graph apart; whatever is not plainly one is refused. */
export function parseGraph(graph: string): Filter[] {
  const filters: Filter[] = [];
  let rest = graph;
  let separator = '';
  const take = (part: RegExp) => {
    const found = part.exec(rest);
    if (!found) throw new PhoneError(`Not a filter graph from here on: ${rest}`, 'EINVAL');
    rest = rest.slice(found[0].length);
    return found;
  };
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

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

function parseOptions(text: string): FilterOption[] {
  const options: FilterOption[] = [];
  let at = 0;
  while (at < text.length) {
    const [start, key] = /^\s*([\w./-]+)\s*=/.exec(text.slice(at)) ?? [''];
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
