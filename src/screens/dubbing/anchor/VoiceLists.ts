/*
 * Creates and hands out the paged lists behind the voice tabs. Lists for clones, favourites and
 * templates exist from the start, while those of catalogue groups are created when first asked
 * for. Each page of voices that arrives also refreshes the recent voices, and templates are the
 * exception because they have their own list setup.
 */
import { cursorPage, type PageCursor, PagedList } from '@/services/PagedList';
import { reportFailure } from '@/services/request';
import {
  type AnchorListItem,
  type VoicePage,
  type VoiceTemplate,
  voiceIdOf,
  withVoice,
} from '../model/anchors';
import type { VoiceGroup } from '../model/types';
import * as api from './api';
import { RecentVoices, type TabCache } from './voiceCaches';

type FetchVoices = (cursor: PageCursor | null) => Promise<VoicePage | undefined>;

/**
 * The lists of all tabs for one user. Each tab has its own, so that late responses cannot reach
 * another tab.
 */
export class VoiceLists {
  readonly clones: PagedList<AnchorListItem>;
  readonly templates: PagedList<VoiceTemplate>;
  private readonly favorites: PagedList<AnchorListItem>;
  /**
   * Filled by `cardsOf` on demand, so returning to a tab finds the same list with the pages it had
   * already loaded.
   */
  private readonly groups = new Map<string, PagedList<AnchorListItem>>();

  constructor(private readonly cache: TabCache) {
    this.clones = this.voices('clone', api.fetchDubbingCloneAnchorList);
    this.favorites = this.voices('favorite', api.fetchDubbingFavoriteAnchorList);
    this.templates = new PagedList<VoiceTemplate>({
      async fetchPage(cursor) {
        const page = await api.fetchDubbingTemplateAnchorList(cursor ?? null);
        return cursorPage(page?.voice_list, page?.cursor);
      },
      // Templates are identified by their own id, since several of them can use the same voice.
      keyOf: ({ template_id }) => template_id,
      cache: cache.of('template', false),
      onError: reportFailure,
    });
  }

  /** Undefined for the recent voices, which are only stored locally. */
  of(tab: VoiceGroup | undefined) {
    // Clones and templates are picked out here by type, and the other tabs go on to `cardsOf`.
    if (tab?.group_type === 'clone') return this.clones;
    return tab?.group_type === 'template' ? this.templates : this.cardsOf(tab);
  }

  /** The list of a tab with catalogue voices. */
  cardsOf(tab: VoiceGroup | undefined): PagedList<AnchorListItem> | undefined {
    if (!tab || tab.group_type === 'recent') return undefined;
    if (tab.group_type === 'favorite') return this.favorites;
    // The prefix keeps group ids apart from the fixed keys: a group with the id "clone" gets
    // "group_clone". `voices` also reads it to choose the second argument for the cache.
    const key = `group_${tab.group_id}`;
    const fetch: FetchVoices = (cursor) =>
      api.fetchDubbingAnchorList({ voice_group_id: tab.group_id, cursor });
    if (!this.groups.has(key)) this.groups.set(key, this.voices(key, fetch));
    return this.groups.get(key);
  }

  private voices(key: string, fetch: FetchVoices): PagedList<AnchorListItem> {
    // Holds the page fetched last, so `onPage` can pass on just those voices. Each call of
    // `voices` has its own variable, so lists of different tabs don't overwrite each other's page.
    let fresh: AnchorListItem[] = [];
    return new PagedList<AnchorListItem>({
      async fetchPage(cursor) {
        const page = await fetch(cursor ?? null);
        fresh = withVoice(page?.voice_list);
        return cursorPage(fresh, page?.cursor);
      },
      keyOf: voiceIdOf,
      cache: this.cache.of(key, key.startsWith('group_')),
      onPage: () => RecentVoices.shared().syncRecentAnchorsFromVoiceList(fresh),
      onError: reportFailure,
    });
  }
}
