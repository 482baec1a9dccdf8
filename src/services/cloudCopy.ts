import type { Page } from './PagedList';

export type TextId = string | number;

/** A text as the server lists it. */
export interface CloudText {
  id?: TextId;
  text: string;
  /** When it was created or last changed, by the server's clock. */
  time?: number;
}

/** The server's texts, beginning with the latest. */
export interface CloudList<Listed extends CloudText> {
  texts: Listed[];
  /** Otherwise the server has older ones as well. */
  isComplete: boolean;
}

/**
 * What this phone knows about the server's copy of a text that the user writes. It is stored with
 * the text, because the phone may end the app at any time.
 */
export interface CloudCopy {
  /** Missing until the server has named it. */
  id?: TextId;
  /** The exact text that the server last showed. */
  shown?: string;
  /** The user's text that the server has for sure. */
  saved?: string;
  /** The texts sent since the server last showed one, whether or not a response came. */
  sent: string[];
  /** The ids that the server listed before the text was sent without one. */
  idsBefore?: TextId[];
  /** The texts that it did not list then are older than this. Undefined if it listed all. */
  since?: number;
}

/**
 * - none: the server has the user's text.
 * - update: it has an earlier one of the user's.
 * - create: it has none.
 * - split: somebody else has changed it, so the user's text becomes a new one.
 * - adopt: somebody else has changed it, and the user has not.
 */
export type SaveStep = 'none' | 'update' | 'create' | 'split' | 'adopt';

const words = (text: string): string => text.replace(/\s/g, '');

export const copyOf = ({ id, text }: CloudText): CloudCopy => ({
  id,
  shown: text,
  saved: text,
  sent: [],
});

/** Whether the server had these words before, or was sent them. */
export const isKnown = ({ shown = '', sent }: CloudCopy, text: string): boolean =>
  [shown, ...sent].some((known) => words(known) === words(text));

/** Finds the text in the server's list, even if the response to its creation was lost. */
export function findCopy<Listed extends CloudText>(
  { id: known, idsBefore, since = 0, sent }: CloudCopy,
  list: Listed[],
): Listed | undefined {
  if (known !== undefined) return list.find(({ id }) => String(id) === String(known));
  const before = idsBefore && new Set(idsBefore.map(String));
  const created = new Set(sent.map(words));
  const isCreated = ({ id, text, time = since }: Listed) =>
    before?.has(String(id)) === false && time >= since && created.has(words(text));
  // Lists begin with the latest. A later text with the same words has been created on its own.
  return list.filter(isCreated).at(-1);
}

/** The texts that follow in the server's list are older than this. Undefined if times are missing. */
function ageLimit(texts: CloudText[]): number | undefined {
  const times = texts.map(({ time = Number.NaN }) => time);
  // All may have been created at the same moment, and those that follow as well.
  const limit = Math.max(...times, Math.min(...times) + 1);
  return Number.isFinite(limit) ? limit : undefined;
}

/** Older texts need not be read if the text is new. */
function isFarEnough(copy: CloudCopy, texts: CloudText[]): boolean {
  if (copy.id !== undefined) return !!findCopy(copy, texts);
  const since = copy.idsBefore ? copy.since : ageLimit(texts);
  return since !== undefined && texts.some(({ time = since }) => time < since);
}

/** Reads the server's list from its beginning, as far as it is needed to save the text. */
export async function readCloudList<Listed extends CloudText, Cursor>(
  copy: CloudCopy,
  fetchPage: (cursor?: Cursor) => Promise<Page<Listed, Cursor>>,
): Promise<CloudList<Listed>> {
  const list = new Map<string, Listed>();
  for (let cursor: Cursor | undefined; ; ) {
    const { items = [], next } = await fetchPage(cursor);
    const known = list.size;
    for (const text of items) list.set(String(text.id), text);
    const texts = [...list.values()];
    // Some servers always report another page.
    const isComplete = next === undefined || list.size === known;
    if (isComplete || isFarEnough(copy, texts)) return { texts, isComplete };
    cursor = next;
  }
}

/**
 * Decides how to save the user's text over what the server shows now. The server may change the
 * white space of what it receives, so until it has shown a text, only the words count.
 * `isReadBack` says that the list was read right after saving, when nobody else can have changed
 * the white space.
 */
export function nextStep(
  { shown, saved, sent }: CloudCopy,
  text: string,
  listed: string | undefined,
  isReadBack = false,
): SaveStep {
  if (listed === undefined) return 'create';
  const wasSent = sent.some((own) => words(own) === words(listed));
  if (listed !== shown && !wasSent) return text === saved && !sent.length ? 'adopt' : 'split';
  if (listed === text) return 'none';
  if (words(listed) !== words(text)) return 'update';
  if (text === saved && (isReadBack || listed === shown)) return 'none';
  return listed !== shown && sent.includes(text) ? 'adopt' : 'update';
}

/** To be stored before the text is sent over the listed one. */
export const beginUpdate = ({ sent }: CloudCopy, text: string, listed: CloudText): CloudCopy => ({
  id: listed.id,
  shown: listed.text,
  sent: [...sent.filter((own) => words(own) !== words(listed.text)), text],
});

/** To be stored before the text is sent as a new one. */
export const beginCreation = (
  { id, sent }: CloudCopy,
  text: string,
  { texts, isComplete }: CloudList<CloudText>,
): CloudCopy => ({
  sent: [...(id === undefined ? sent : []), text],
  idsBefore: texts.flatMap((listed) => listed.id ?? []),
  since: isComplete ? undefined : ageLimit(texts),
});
