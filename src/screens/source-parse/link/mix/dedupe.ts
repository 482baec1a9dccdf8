/*
 * Filters repeated works out of a list by a key, keeping the first occurrence and the order.
 */
import type { SourceParseProfileItem } from '../../model/parseResult';
import { getPrimarySourceUri } from '../../model/sources';
import type { SourceParsePendingItem } from '../pending/SourceParsePendingItem';

function keepFirst<Item>(list: Item[], keyOf: (item: Item, index: number) => string): Item[] {
  const known = new Set<string>();
  return list.filter((item, index) => {
    const key = keyOf(item, index);
    // `add` returns the set, which is truthy, so a new key is stored and its item kept in one
    // step.
    return !known.has(key) && known.add(key);
  });
}

/** Removes duplicates, which occur when an author posts between the requests of two pages. */
export const dedupeProfileSourceList = (list: SourceParseProfileItem[]) =>
  keepFirst(list, (work, index) => {
    const { create_time, uid } = work.extra ?? {};
    const uri = getPrimarySourceUri(work);
    return uri ? `${create_time}-${uri}` : `${uid ?? index}-${create_time}`;
  });

/**
 * Without a video URL the index makes the key unique, so such items are kept even if their titles
 * are equal.
 */
export const dedupePendingSourceList = (items: SourceParsePendingItem[]) =>
  keepFirst(items, ({ pending }, index) => pending.video_url || `${pending.title}-${index}`);
