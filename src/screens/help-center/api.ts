/*
 * Help center requests share one helper that returns a plain list; a failed request still rejects,
 * for the controllers to handle.
 */
import type { DeepLinkAction } from '@/services/deepLinks';
import { request } from '@/services/request';

export interface HelpCenterTab {
  cid: number | string;
  title?: string;
}

export interface HelpCenterQuestion {
  image?: string;
  title?: string;
  /** Small picture in front of the author. */
  icon?: string;
  author?: string;
  actions?: DeepLinkAction[];
}

async function fetchList<Item>(path: string, requestParams = {}): Promise<Item[]> {
  const list = await request<Item[]>({ api: `/api/tamble/help/${path}`, requestParams });
  // An answer that is no array becomes an empty list, and null entries are dropped, so callers can
  // read fields of every item.
  return Array.isArray(list) ? list.filter(Boolean) : [];
}

export const fetchHelpCenterTab = () => fetchList<HelpCenterTab>('tab');

export const fetchHelpCenterQuestionList = (cid: HelpCenterTab['cid']) =>
  fetchList<HelpCenterQuestion>('info', { cid });

export const fetchHelpCenterSearch = (keyword: string) =>
  fetchList<HelpCenterQuestion>('search', { keyword });
