import { single } from '@/services/single';
import { KeywordSearch } from '../model/KeywordSearch';
import { type DubbingCaseInfo, fetchDubbingCaseSearchSuggest, searchDubbingCaseList } from './api';

/** Shared, because the button "样例" of a voice starts the search before the screen opens. */
export class DubbingCaseSearchController extends KeywordSearch<DubbingCaseInfo> {
  static readonly shared = single(() => new DubbingCaseSearchController());

  constructor() {
    super({
      fetchHotWords: fetchDubbingCaseSearchSuggest,
      search: async (search_key) => (await searchDubbingCaseList({ search_key }))?.list,
    });
  }
}
