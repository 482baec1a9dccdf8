import { store } from '@/platform/store';
import { parseJson } from './json';
import { randomUuid } from './random';
import { removeStorage, setStorage, storage } from './storage';

/** What the user has entered in an AI tool, and the last result, which he may have edited. */
export interface KeptWork<Result = unknown> {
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
const MAX_WORKS = 10;

export const newWork = (tool: string, input = '') => ({ id: randomUuid(), tool, input });

const isFilled = ({ input, result, settings }: KeptWork) => input.trim() || result || settings;

/** Also drops the tool's empty and oldest works. */
export function putInFront<Work extends KeptWork>(work: Work, works: Work[]): Work[] {
  const others = works.filter(({ id }) => id !== work.id);
  const ofTool = others.filter((other) => other.tool === work.tool && isFilled(other));
  const kept = ofTool.slice(0, MAX_WORKS - 1);
  return [work, ...others.filter((other) => other.tool !== work.tool || kept.includes(other))];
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

/** Adds a result to its work, also if the account has left meanwhile. */
export function keepResult(id: string, result: unknown): void {
  joinKeptWorks();
  for (const place of store.keys().filter((key) => key.startsWith(KEY))) {
    const works = worksAt(place).map((work) => (work.id === id ? { ...work, result } : work));
    storage.set(place, JSON.stringify(works));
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
