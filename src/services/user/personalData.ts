import { store } from '@/platform/store';
import { parseJson } from '../json';
import { type StoredValues, storage } from '../storage';
import { caps } from '../storage/keys';

/** Copies of what the server has; their owner gets them from there again. */
const serverCopies = [
  'prompt-data',
  'text-parse-records-cache',
  'dubbing-config',
  'dubbing-records-list-cache',
  'wechat-video-bound-cache',
  'wechat-video-list-cache',
];

type EnteredKey =
  | 'source-parse-records'
  | 'source-parse-sniff-history'
  | 'home-search-history'
  | 'text-parse-recordings'
  | 'dubbing-unsaved-scripts';
type Join<T> = (guests: T, own: T) => T;

interface Entry {
  /** Entered while nobody was logged in. */
  isGuests?: boolean;
}
type Take = <E extends Entry>(entry: E) => E[];

/** What tells two entries of a history apart. */
const historyIds = {
  'source-parse-records': (record: StoredValues['source-parse-records'][number]) => record.uid,
  'source-parse-sniff-history': (page: StoredValues['source-parse-sniff-history'][number]) =>
    page.url,
  'home-search-history': (text: string) => text,
};
type HistoryKey = keyof typeof historyIds;
const historyKeys = Object.keys(historyIds) as HistoryKey[];

const joinLists =
  <T>(idOf: (item: T) => string, length?: number): Join<T[]> =>
  (guests, own) => {
    const entered = new Set(guests.map(idOf));
    return [...guests, ...own.filter((item) => !entered.has(idOf(item)))].slice(0, length);
  };

/** What exists on this phone only, with how a guest's entries join those of the account he logs in to. */
const entered: { [Key in EnteredKey]: Join<StoredValues[Key]> } = {
  'source-parse-records': joinLists(
    historyIds['source-parse-records'],
    caps['source-parse-records'],
  ),
  'source-parse-sniff-history': joinLists(
    historyIds['source-parse-sniff-history'],
    caps['source-parse-sniff-history'],
  ),
  'home-search-history': joinLists(historyIds['home-search-history'], caps['home-search-history']),
  'text-parse-recordings': joinLists(({ path }) => path),
  // The guest's script stays open.
  'dubbing-unsaved-scripts': (guests, own) => ({
    open: guests.open ?? own.open,
    others: [guests.others ?? [], own.others ?? [], (guests.open && own.open) ?? []].flat(),
  }),
};
const enteredKeys = Object.keys(entered) as EnteredKey[];

/** Work that tells whose it is: a guest would miss it in the account that he logs in to. */
const works: {
  [Key in EnteredKey]?: (value: StoredValues[Key], take: Take) => StoredValues[Key];
} = {
  'text-parse-recordings': (recordings, take) => recordings.flatMap(take),
  'dubbing-unsaved-scripts': ({ open, others = [] }, take) => ({
    open: open && take(open)[0],
    others: others.flatMap(take),
  }),
};

const read = <Key extends EnteredKey>(place: string): StoredValues[Key] | undefined =>
  (parseJson(storage.getString(place) ?? '') as StoredValues[Key] | null) ?? undefined;

const placeAside = (key: string, user: string): string => `${key}:${user}`;

function bringBack<Key extends EnteredKey>(key: Key, user: string): void {
  const place = placeAside(key, user);
  const own = read<Key>(place);
  const guests = read<Key>(key);
  if (own) storage.set(key, JSON.stringify(guests ? entered[key](guests, own) : own));
  storage.delete(place);
}

function putAside<Key extends EnteredKey>(key: Key, user: string, isLogout: boolean): void {
  const value = read<Key>(key);
  storage.delete(key);
  if (!value) return;
  const pick = works[key];
  const own = pick?.(value, (entry) =>
    isLogout || !entry.isGuests ? [{ ...entry, isGuests: undefined }] : [],
  );
  storage.set(placeAside(key, user), JSON.stringify(own ?? value));
  if (pick && !isLogout) {
    storage.set(key, JSON.stringify(pick(value, (entry) => (entry.isGuests ? [entry] : []))));
  }
}

/** The account's histories as they were when its login expired: what has come since is a guest's. */
const placeAtExpiry = (key: HistoryKey): string => `${key}@expired`;

export function noteExpiry(): void {
  for (const key of historyKeys) {
    const place = placeAtExpiry(key);
    // A second refusal comes when the guest has begun.
    if (storage.getString(place) === undefined) storage.set(place, storage.getString(key) ?? '[]');
  }
}

/** The same user is back, and all of it is his. */
export function forgetExpiry(): void {
  for (const place of historyKeys.map(placeAtExpiry)) {
    if (storage.getString(place) !== undefined) storage.delete(place);
  }
}

/** Leaves a guest's entries where they are. */
function putHistoryAside(key: HistoryKey, atExpiry: string, user: string): void {
  const idOf = historyIds[key] as (entry: unknown) => string;
  const own = (parseJson(atExpiry) ?? []) as unknown[];
  const known = new Set(own.map(idOf));
  const now = (read(key) ?? []) as unknown[];
  storage.set(placeAside(key, user), JSON.stringify(own));
  storage.set(key, JSON.stringify(now.filter((entry) => !known.has(idOf(entry)))));
}

/**
 * Takes out of the storage's readable keys what nobody but this user may see. After an expired
 * login, a guest's work stays there; whoever logs out has made all of it his.
 */
export function putAsidePersonalData(user: string, { isLogout }: { isLogout: boolean }): void {
  serverCopies.forEach(storage.delete);
  for (const key of enteredKeys) {
    const atExpiry = isLogout ? undefined : storage.getString(placeAtExpiry(key as HistoryKey));
    if (atExpiry === undefined) putAside(key, user, isLogout);
    else putHistoryAside(key as HistoryKey, atExpiry, user);
  }
  forgetExpiry();
}

/** Gives the user back what was put aside for him. */
export function bringBackPersonalData(user: string): void {
  for (const key of enteredKeys) bringBack(key, user);
}

/** What every user of this phone has entered there. */
export const readOfAllUsers = <Key extends EnteredKey>(key: Key) =>
  store
    .keys()
    .filter((place) => place === key || place.startsWith(placeAside(key, '')))
    .map((place) => read<Key>(place));
