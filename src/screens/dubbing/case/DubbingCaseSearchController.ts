import { single } from '@/services/single';
import { KeywordSearch } from '../model/KeywordSearch';
import { type DubbingCaseInfo, fetchDubbingCaseSearchSuggest, searchDubbingCaseList } from './api';

/** A voice card's "样例" starts its search before the screen opens. */
export class DubbingCaseSearchController extends KeywordSearch<DubbingCaseInfo> {
  static readonly shared = single(() => new DubbingCaseSearchController());

  constructor() {
    super({
      fetchHotWords: fetchDubbingCaseSearchSuggest,
      search: async (search_key) => (await searchDubbingCaseList({ search_key }))?.list,
    });
  }
}
