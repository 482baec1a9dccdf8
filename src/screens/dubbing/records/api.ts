/*
 * Wraps the server calls for dubbing records and the character quota. Records are fetched page by
 * page, with the cursor of one page requesting the next.
 */
import { cursorPage, type PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import type { DubbingTask, Page } from '../model/types';

export interface DubbingQuotaInfo {
  remaining_chars?: number;
  consumed_chars?: number;
  /** Text that is ready to display. */
  next_update_time?: string;
  title_image_url?: string;
  title_logo_url?: string;
  guide_image_list?: string[];
}

export async function fetchDubbingRecordList(cursor: PageCursor | undefined) {
  const page = await request<Page<DubbingTask>>({
    api: '/api/peiyin/record/list',
    requestParams: { cursor },
    texts: ['text'],
  });
  // If the answer is empty, list and cursor are both passed on as undefined instead of throwing
  // here.
  return cursorPage(page?.list, page?.cursor);
}

export const deleteDubbingRecord = (task_id: string) =>
  request({ api: '/api/peiyin/record/delete', requestParams: { task_id } });

export const fetchDubbingQuotaInfo = () =>
  request<DubbingQuotaInfo>({ api: '/api/peiyin/quota/info' });
