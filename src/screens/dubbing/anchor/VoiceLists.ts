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

/** One user's lists, one a tab: a late answer can only land in the tab that asked for it. */
export class VoiceLists {
  readonly clones: PagedList<AnchorListItem>;
  readonly templates: PagedList<VoiceTemplate>;
  private readonly favorites: PagedList<AnchorListItem>;
  private readonly groups = new Map<string, PagedList<AnchorListItem>>();

  constructor(private readonly cache: TabCache) {
    this.clones = this.voices('clone', api.fetchDubbingCloneAnchorList);
    this.favorites = this.voices('favorite', api.fetchDubbingFavoriteAnchorList);
    this.templates = new PagedList<VoiceTemplate>({
      async fetchPage(cursor) {
        const page = await api.fetchDubbingTemplateAnchorList(cursor ?? null);
        return cursorPage(page?.voice_list, page?.cursor);
      },
      keyOf: ({ template_id }) => template_id,
      cache: cache.of('template', false),
      onError: reportFailure,
    });
  }

  /** None for the recent voices, which the server does not know. */
  of(tab: VoiceGroup | undefined) {
    if (tab?.group_type === 'clone') return this.clones;
    return tab?.group_type === 'template' ? this.templates : this.cardsOf(tab);
  }

  /** For the tabs of the catalogue's voices. */
  cardsOf(tab: VoiceGroup | undefined): PagedList<AnchorListItem> | undefined {
    if (!tab || tab.group_type === 'recent') return undefined;
    if (tab.group_type === 'favorite') return this.favorites;
    const key = `group_${tab.group_id}`;
    const fetch: FetchVoices = (cursor) =>
      api.fetchDubbingAnchorList({ voice_group_id: tab.group_id, cursor });
    if (!this.groups.has(key)) this.groups.set(key, this.voices(key, fetch));
    return this.groups.get(key);
  }

  private voices(key: string, fetch: FetchVoices): PagedList<AnchorListItem> {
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
