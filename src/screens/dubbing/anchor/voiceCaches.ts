/*
 * Keeps the last list of each tab and the recently selected voices on the phone, so they can be
 * shown before the server answers. Both hold their value in memory after one read, and delay
 * writing it. Saved lists and entries carry the code of their user; for anyone else, favourite
 * marks are removed on reading and private lists are withheld. The recent voices are also
 * observable, so views follow their changes.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { single } from '@/services/single';
import { type Cache, cacheAt, cacheEntry } from '@/services/storage';
import { UserStore } from '@/services/user';
import { type AnchorListItem, voiceIdOf, withVoice } from '../model/anchors';

/** The user that the favourites, clones or templates belong to. */
type WithUser<T> = T & { user_code?: string };

/**
 * Tabs hold voices or templates, so the elements are typed loosely here and cast in `TabCache.of`.
 */
type AnchorTabCacheEntry = WithUser<{ list: object[] }>;

declare module '@/services/storage/keys' {
  interface StoredValues {
    'tab-dubbing-anchor': number;
    'dubbing-anchor-tab-cache': Record<string, AnchorTabCacheEntry>;
    'dubbing-anchor-recent-voices': WithUser<AnchorListItem>[];
  }
}

const WRITE_DELAY_MS = 500;
const RECENT_LIMIT = 30;

/**
 * Undefined while logged out, so what is saved then matches only a reader who is logged out too.
 */
export const currentUser = (): string | undefined => UserStore.shared().userInfo?.user_code;

/** Reads the value once, and debounces writing it. */
function debounced<T>(stored: Cache<T>): Cache<T> {
  let value = stored.read();
  let timer: ReturnType<typeof setTimeout> | undefined;
  return {
    read: () => value,
    // Readers see the new value at once, but storage gets it 500 ms after the last write. Of
    // writes at 0, 300 and 600 ms, only the third is stored, at 1100 ms.
    write(next) {
      value = next;
      clearTimeout(timer);
      timer = setTimeout(() => stored.write(next), WRITE_DELAY_MS);
    },
  };
}

/** Caches the last list of each tab. */
export class TabCache {
  private readonly entries = debounced(cacheAt('dubbing-anchor-tab-cache'));

  /** Of another user's cache, it only returns catalogue voices, without their favourite marks. */
  of<T extends object>(key: string, isCatalogue: boolean): Cache<T[]> {
    const entry = cacheEntry(this.entries, key);
    // Read once per call of `of`, so after a change of user the cache must be requested again.
    const user_code = currentUser();
    return {
      read() {
        const kept = entry.read();
        const list = kept?.list as T[] | undefined;
        if (kept?.user_code === user_code) return list;
        // Maps to copies, which leaves the marks in the stored list intact for their owner.
        return isCatalogue ? list?.map((item) => ({ ...item, is_favorite: false })) : undefined;
      },
      write: (list) => entry.write({ list, user_code }),
    };
  }
}

/** The catalogue voices that were selected on this phone, latest first. */
export class RecentVoices {
  static readonly shared = single(() => new RecentVoices());

  private readonly cache = debounced(cacheAt('dubbing-anchor-recent-voices'));
  private entries: WithUser<AnchorListItem>[] = withVoice(this.cache.read()).slice(0, RECENT_LIMIT);

  constructor() {
    // `entries` is always replaced as a whole, so observing the reference is enough.
    makeAutoObservable<this, 'cache' | 'entries'>(
      this,
      { cache: false, entries: observableRef },
      { autoBind: true },
    );
  }

  /**
   * Clears marks only in what it returns, so they reappear when their owner logs in again.
   */
  get items(): AnchorListItem[] {
    return this.entries.map((entry) =>
      entry.user_code === currentUser() ? entry : { ...entry, is_favorite: false },
    );
  }

  /**
   * Moves a voice that is already listed to the front instead of adding it twice. A new one beyond
   * the limit pushes out the oldest.
   */
  recordRecentSystemAnchor(chosen: AnchorListItem): void {
    const others = this.entries.filter((entry) => voiceIdOf(entry) !== voiceIdOf(chosen));
    this.keep([{ ...chosen, user_code: currentUser() }, ...others].slice(0, RECENT_LIMIT));
  }

  /** Updates existing entries, without adding or moving any. */
  syncRecentAnchorsFromVoiceList(list: readonly AnchorListItem[]): void {
    const fresh = new Map(list.map((entry) => [voiceIdOf(entry), entry]));
    // Without a match, a new array would only notify observers and schedule a write for nothing.
    if (!this.entries.some((entry) => fresh.has(voiceIdOf(entry)))) return;
    this.keep(
      this.entries.map((entry) => {
        const newer = fresh.get(voiceIdOf(entry));
        return newer ? { ...newer, user_code: currentUser() } : entry;
      }),
    );
  }

  /**
   * Starts from `items`, where other users' marks are already cleared, because syncing assigns the
   * changed entries to the current user.
   */
  patch(matches: (entry: AnchorListItem) => boolean, changes: Partial<AnchorListItem>): void {
    const changed = this.items.filter(matches).map((entry) => ({ ...entry, ...changes }));
    this.syncRecentAnchorsFromVoiceList(changed);
  }

  private keep(entries: WithUser<AnchorListItem>[]): void {
    this.entries = entries;
    this.cache.write(entries);
  }
}
