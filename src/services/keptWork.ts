import { observable } from 'mobx';
import { store } from '@/platform/store';
import { parseJson } from './json';
import { randomUuid } from './random';
import { removeStorage, setStorage, storage } from './storage';

interface KeptResult {
  text?: string;
  content?: string;
  /** Both are the text that it was made from; each tool has one of them. */
  inputText?: string;
  originalText?: string;
  /** Of words that the user was advised to change. */
  positions?: { word?: string; start?: number; end?: number }[];
}

/** What the user has entered in an AI tool, and the last result, which he may have edited. */
export interface KeptWork<Result = KeptResult> {
  id: string;
  tool: string;
  input: string;
  result?: Result;
  /** Changed settings, with the type of their control, because the form can change meanwhile. */
  settings?: Record<string, { kind: string; value: string } | undefined>;
}

declare module './storage/keys' {
  interface StoredValues {
    /** The one that was changed last is in front. */
    'ai-works': KeptWork[];
    /** The one that is being changed, because storing them all takes too long for each letter. */
    'ai-works-latest': KeptWork[];
  }
}

const KEY = 'ai-works';
/**
 * Of each tool, this many texts with their result stay, and as many drafts. Three scripts a day, each
 * touched up and checked again, are about 180 in a month.
 */
const MAX_WORKS = 300;

export const newWork = (tool: string, input = '') => ({ id: randomUuid(), tool, input });

/** By work, the latest request for its result. These works stay, also if empty or copies. */
export const requests = observable.map<string, object>({}, { deep: false });

const isFilled = ({ id, input, result, settings }: KeptWork) =>
  input.trim() || result || settings || requests.has(id);

/** The text that a result was made from, because the input may have changed since. */
const sourceOf = (result?: KeptResult) => result?.inputText ?? result?.originalText;

/** Undefined for a report that only repeats the text that it was made from. */
const newTextOf = ({ text, content, inputText }: KeptResult = {}) =>
  text === inputText ? content : text;

/** Chinese characters, and the words of other scripts. */
const wordsOf = (text: string) => text.match(/\p{Script=Han}|[^\s\p{P}\p{Script=Han}]+/gu) ?? [];

/** Whether more than a few words of a text are gone. Only words in a row count as left. */
function isReplaced(before: string, now: string): boolean {
  const pairsOf = (words: string[]) => words.map((word, at) => `${word} ${words[at + 1]}`);
  const left = new Set(pairsOf(wordsOf(now)));
  const pairs = pairsOf(wordsOf(before));
  const gone = pairs.filter((pair, at) => !left.has(pair) && !left.has(pairs[at - 1]!));
  return gone.length > Math.min(2, pairs.length / 12);
}

/** Also drops the tool's empty and oldest works. */
export function putInFront<Work extends KeptWork>(work: Work, works: Work[]): Work[] {
  const room = { drafts: MAX_WORKS, results: MAX_WORKS };
  const others = works.filter((other) => {
    if (other.id === work.id || other.tool !== work.tool) return other.id !== work.id;
    const kind = other.input.trim() === sourceOf(other.result)?.trim() ? 'results' : 'drafts';
    return isFilled(other) && room[kind]-- > 0;
  });
  return [work, ...others];
}

/** A damaged value reads as empty, because the app could neither start nor log in otherwise. */
function worksAt(place: string): KeptWork[] {
  const works = parseJson(storage.getString(place) ?? '');
  return Array.isArray(works) ? works : [];
}

/** Stores all works in one place, from which they can be read or moved. */
export function joinKeptWorks(): void {
  const [latest] = worksAt('ai-works-latest');
  if (!latest) return;
  setStorage(KEY, putInFront(latest, worksAt(KEY)));
  removeStorage('ai-works-latest');
}

/** `Result` is what `keepWork` was given for this tool. */
export function readWorks<Result>(name: string): KeptWork<Result>[] {
  joinKeptWorks();
  return worksAt(KEY).filter(({ tool }) => tool === name) as KeptWork<Result>[];
}

export function keepWork(work: KeptWork): void {
  if (work.id !== worksAt('ai-works-latest')[0]?.id) joinKeptWorks();
  setStorage('ai-works-latest', [work]);
}

const keyOf = ({ tool, input, result }: KeptWork) =>
  JSON.stringify([tool, input.trim(), (sourceOf(result) ?? input).trim(), newTextOf(result)]);

/**
 * Adds a result to its work, also if the account has left meanwhile. The one before, or this one if
 * it `isLate`, stays as an earlier work, with the text that it was made from. Drops copies.
 */
export function keepResult(id: string, result: KeptResult, isLate: boolean): void {
  joinKeptWorks();
  for (const place of store.keys().filter((key) => key.startsWith(KEY))) {
    const works = worksAt(place).flatMap((work) => {
      if (work.id !== id) return work;
      const [now, other] = isLate ? [work.result, result] : [result, work.result];
      const asked = { ...work, result: now };
      if (!other) return asked;
      const source = sourceOf(other) ?? work.input;
      // Behind a late result, the newer one may still be awaited.
      const text = (!isLate && sourceOf(result)) || work.input;
      const { positions = [] } = other;
      // A text without such words is finished, so the next one is no mend of it, however alike.
      const isMended = positions.some(
        ({ word }) => word && text.split(word).length < source.split(word).length,
      );
      // Nobody misses the words that he was advised to change, and those beside them.
      const mended = positions.map(({ start = 0, end = 0 }) =>
        source.slice(Math.max(0, start - 1), end + 1),
      );
      const isAlike = isMended && !isReplaced(source, [text, ...mended].join('\n'));
      if (!newTextOf(other) && (isAlike || source === sourceOf(now))) return asked;
      return [asked, { ...newWork(work.tool, source), result: other }];
    });
    const asked = works.filter((work) => work.id === id);
    const unique = new Map([...works, ...asked].map((work) => [keyOf(work), work]));
    const kept = works.filter((work) => requests.has(work.id) || unique.get(keyOf(work)) === work);
    storage.set(place, JSON.stringify(kept));
  }
}

// Older versions kept works by tool, or by tool and text.
type OlderWork = Partial<KeptWork> & { earlierInputs?: string[] };
for (const place of store.keys().filter((key) => key.startsWith('ai-writing'))) {
  const older = (parseJson(storage.getString(place) ?? '') ?? {}) as Record<string, OlderWork>;
  const entries = Object.entries(older).reverse();
  const works = entries.flatMap(([key, { earlierInputs = [], ...work }]) => {
    const [tool = ''] = key.split('\n');
    return [{ ...newWork(tool), ...work }, ...earlierInputs.map((text) => newWork(tool, text))];
  });
  storage.set(place.replace('ai-writing', KEY), JSON.stringify(works.filter(isFilled)));
  storage.delete(place);
}
