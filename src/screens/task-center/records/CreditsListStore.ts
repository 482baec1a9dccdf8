/*
 * Loads credit records page by page and derives from them the months to draw. The paged list holds
 * the records; the months are computed from its items, so a further page can extend a month
 * already there as well as add new ones.
 */
import dayjs from 'dayjs';
import { makeAutoObservable } from 'mobx';
import { cursorPage, PagedList } from '@/services/PagedList';
import { fetchCreditsRecordList } from '../model/api';
import type { CreditsRecordEntry } from '../model/types';

export interface Month {
  date: string;
  /** Net change of all loaded records. */
  total: number;
  records: CreditsRecordEntry[];
}

/** Groups records by month, in local time and in the order of each month's first record. */
export function groupByMonth(records: readonly CreditsRecordEntry[]): Month[] {
  const months = new Map<string, Month>();
  for (const record of records) {
    // A record without a time counts as 0 and lands in the month of the Unix epoch, for example
    // 1970年01月 in UTC+8.
    const date = dayjs.unix(record.create_time ?? 0).format('YYYY年MM月');
    const month = months.get(date) ?? { date, total: 0, records: [] };
    month.total += record.amount ?? 0;
    month.records.push(record);
    months.set(date, month);
  }
  return [...months.values()];
}

export class CreditsListStore {
  readonly list = new PagedList<CreditsRecordEntry>({
    fetchPage: async (cursor) => {
      const page = await fetchCreditsRecordList(cursor ?? null);
      return cursorPage(page?.record_list, page?.cursor);
    },
  });

  constructor() {
    makeAutoObservable(this);
  }

  get monthRecordList(): Month[] {
    return groupByMonth(this.list.items);
  }
}
