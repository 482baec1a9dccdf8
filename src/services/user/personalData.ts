import { compareStructural } from 'mobx';
import { store } from '@/platform/store';
import { parseJson } from '../json';
import { joinKeptWorks, newWork } from '../keptWork';
import { type StoredValues, storage } from '../storage';
import { caps, type EnteredKey, serverCopies } from '../storage/keys';

type Join<T> = (guests: T, own: T) => T;

interface Entry {
  /** Entered while nobody was logged in. */
  isGuests?: boolean;
}
type Take = <E extends Entry>(entry: E) => E[];

/** Identifies an entry of a history. */
const historyIds = {
  'source-parse-records': (record: StoredValues['source-parse-records'][number]) => record.uid,
  'source-parse-batch': (link: StoredValues['source-parse-batch'][number]) => link.text,
  'source-parse-sniff-history': (page: StoredValues['source-parse-sniff-history'][number]) =>
    page.url,
  'home-search-history': (text: string) => text,
  'ai-works': ({ tool, input }: StoredValues['ai-works'][number]) => `${tool}\n${input}`,
};

const joinLists =
  <T>(idOf: (item: T) => string, length?: number): Join<T[]> =>
  (guests, own) => {
    const entered = new Set(guests.map(idOf));
    return [...guests, ...own.filter((item) => !entered.has(idOf(item)))].slice(0, length);
  };

/**
 * Data that exist only on this phone, and how a guest's entries are merged into those of the
 * account he logs in to.
 */
const entered: { [Key in EnteredKey]: Join<StoredValues[Key]> } = {
  'source-parse-records': joinLists(
    historyIds['source-parse-records'],
    caps['source-parse-records'],
  ),
  // The account's come first, because their results would be lost otherwise.
  'source-parse-batch': (guests, own) => joinLists(historyIds['source-parse-batch'])(own, guests),
  'source-parse-sniff-history': joinLists(
    historyIds['source-parse-sniff-history'],
    caps['source-parse-sniff-history'],
  ),
  'home-search-history': joinLists(historyIds['home-search-history'], caps['home-search-history']),
  'text-parse-recordings': joinLists(({ path }) => path),
  // Only an account has subtitles.
  'text-parse-subtitle-edits': (_, own) => own,
  'ai-works': (guests, own) => [
    ...guests.filter(({ input, result }) => input.trim() || result),
    ...own,
  ],
  'ai-works-latest': (_, own) => own,
  // The script that the guest has open stays open.
  'dubbing-unsaved-scripts': (guests, own) => ({
    open: guests.open ?? own.open,
    others: [guests.others ?? [], own.others ?? [], (guests.open && own.open) ?? []].flat(),
    edits: [guests.edits ?? [], own.edits ?? []].flat(),
  }),
  // Recording needs a login.
  'dubbing-clone-take': (_, own) => own,
};
const enteredKeys = Object.keys(entered) as EnteredKey[];

/**
 * Entries that are marked as a guest's or the account's: the guest's stay when the account's are
 * put aside.
 */
const works: {
  [Key in EnteredKey]?: (value: StoredValues[Key], take: Take) => StoredValues[Key];
} = {
  'text-parse-recordings': (recordings, take) => recordings.flatMap(take),
  'dubbing-unsaved-scripts': ({ open, others = [], edits = [] }, take) => ({
    open: open && take(open)[0],
    others: others.flatMap(take),
    edits: edits.flatMap(take),
  }),
};

const read = <Key extends EnteredKey>(place: string): StoredValues[Key] | undefined =>
  (parseJson(storage.getString(place) ?? '') as StoredValues[Key] | null) ?? undefined;

const stashKey = (key: string, user: string): string => `${key}:${user}`;

function restore<Key extends EnteredKey>(key: Key, user: string): void {
  const place = stashKey(key, user);
  const own = read<Key>(place);
  const guests = read<Key>(key);
  if (own) storage.set(key, JSON.stringify(guests ? entered[key](guests, own) : own));
  storage.delete(place);
}

function stash<Key extends EnteredKey>(key: Key, user: string, isLogout: boolean): void {
  const value = read<Key>(key);
  storage.delete(key);
  if (!value) return;
  const pick = works[key];
  const own = pick?.(value, (entry) =>
    isLogout || !entry.isGuests ? [{ ...entry, isGuests: undefined }] : [],
  );
  storage.set(stashKey(key, user), JSON.stringify(own ?? value));
  if (pick && !isLogout) {
    storage.set(key, JSON.stringify(pick(value, (entry) => (entry.isGuests ? [entry] : []))));
  }
}

const addedTo =
  <T>(idOf: (item: T) => string) =>
  (now: T[], before: T[]): T[] => {
    const known = new Set(before.map(idOf));
    return now.filter((item) => !known.has(idOf(item)));
  };

/**
 * These are copied when a login expires. The copy belongs to the account, and what these functions
 * find to be new since then to the guest.
 */
const enteredSince = {
  'source-parse-records': addedTo(historyIds['source-parse-records']),
  'source-parse-batch': addedTo(historyIds['source-parse-batch']),
  'source-parse-sniff-history': addedTo(historyIds['source-parse-sniff-history']),
  'home-search-history': addedTo(historyIds['home-search-history']),
  // The account has paid for its results, also for those below a text that has changed since.
  'ai-works': (now: StoredValues['ai-works'], before: StoredValues['ai-works']) =>
    addedTo(historyIds['ai-works'])(now, before).map(({ tool, input, result }) => ({
      ...newWork(tool, input),
      result: before.some((old) => compareStructural(old.result, result)) ? undefined : result,
    })),
};
type CopiedKey = keyof typeof enteredSince;
const copiedKeys = Object.keys(enteredSince) as CopiedKey[];
const placeAtExpiry = (key: CopiedKey): string => `${key}@expired`;

export function noteExpiry(): void {
  joinKeptWorks();
  for (const key of copiedKeys) {
    const place = placeAtExpiry(key);
    // Keep the first copy: a second refusal may come after the guest has added entries.
    if (storage.getString(place) === undefined) storage.set(place, storage.getString(key) ?? '[]');
  }
}

/** The same user has logged in again, so the entries added since belong to him too. */
export function forgetExpiry(): void {
  for (const place of copiedKeys.map(placeAtExpiry)) {
    if (storage.getString(place) !== undefined) storage.delete(place);
  }
}

/** Puts aside the account's entries and leaves the guest's. */
function putCopyAside(key: CopiedKey, atExpiry: string, user: string): void {
  const findNew = enteredSince[key] as (now: unknown, before: unknown) => unknown;
  storage.set(stashKey(key, user), atExpiry);
  storage.set(key, JSON.stringify(findNew(read(key) ?? [], parseJson(atExpiry) ?? [])));
}

/**
 * Moves a user's personal data to keys that only he gets back. After an expired login, what a guest
 * has entered since stays; on logout, everything belongs to the user.
 */
export function stashPersonalData(user: string, { isLogout }: { isLogout: boolean }): void {
  joinKeptWorks();
  serverCopies.forEach(storage.delete);
  for (const key of enteredKeys) {
    const atExpiry = isLogout ? undefined : storage.getString(placeAtExpiry(key as CopiedKey));
    if (atExpiry === undefined) stash(key, user, isLogout);
    else putCopyAside(key as CopiedKey, atExpiry, user);
  }
  forgetExpiry();
}

/** Restores the data that were put aside for this user. */
export function restorePersonalData(user: string): void {
  joinKeptWorks();
  for (const key of enteredKeys) restore(key, user);
}

/** The values of all users of this phone for this key, including those put aside. */
export const readOfAllUsers = <Key extends EnteredKey>(key: Key) =>
  store
    .keys()
    .filter((place) => place === key || place.startsWith(stashKey(key, '')))
    .map((place) => read<Key>(place));
