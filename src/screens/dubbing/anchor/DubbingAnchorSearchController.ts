/*
 * Supplies KeywordSearch with the requests for hot words and for voices by name, and passes the
 * results on to the recent voices. A search asks for the first page only, as its cursor is always
 * null.
 */
import { single } from '@/services/single';
import { type AnchorListItem, withVoice } from '../model/anchors';
import { KeywordSearch } from '../model/KeywordSearch';
import { fetchDubbingAnchorHotWordList, searchDubbingAnchorList } from './api';
import { runOptimisticVoiceFavorite } from './favorites';
import { RecentVoices } from './voiceCaches';

export class DubbingAnchorSearchController extends KeywordSearch<AnchorListItem> {
  static readonly shared = single(() => new DubbingAnchorSearchController());

  constructor() {
    super({
      fetchHotWords: fetchDubbingAnchorHotWordList,
      search: async (search_key) =>
        withVoice((await searchDubbingAnchorList({ search_key, cursor: null }))?.voice_list),
      onResults: RecentVoices.shared().syncRecentAnchorsFromVoiceList,
    });
  }

  /**
   * An arrow function, so it keeps `this` when the screen passes it on as a bare callback.
   */
  didItemFavorite = (entry: AnchorListItem): Promise<void> =>
    runOptimisticVoiceFavorite(entry, this.results);
}
