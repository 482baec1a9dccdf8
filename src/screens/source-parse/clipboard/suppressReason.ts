import { getRecentClipboardUrlList } from '@/services/storage';
import { pickFirstValidLinkFromText, validateLink } from '@/services/validators';
import { BatchContentController } from '../batch/store/BatchContentController';
import { SingleContentController } from '../link/SingleContentController';
import { SourceParseRecordStore } from '../records/SourceParseRecordStore';

/** Key to compare texts: their first link, or the whole text. */
export const normalizeClipboardDedupKey = (text: string): string | undefined =>
  (pickFirstValidLinkFromText(text) ?? text).trim() || undefined;

const knownTexts = {
  'recent-url': getRecentClipboardUrlList,
  'single-input': () => [SingleContentController.shared().mixController.content],
  'batch-input': () => BatchContentController.shared().links,
  records: () => SourceParseRecordStore.shared().recordList.map(({ content }) => content),
} satisfies Record<string, () => readonly string[]>;

export type SuppressReason = keyof typeof knownTexts;

/** Returns why a link should not be offered, i.e. where the app already has it. */
export function getClipboardSuppressReason(text: string): SuppressReason | undefined {
  const key = normalizeClipboardDedupKey(text);
  if (!key) return undefined;
  const reasons = Object.keys(knownTexts) as SuppressReason[];
  // The text may contain several links that were copied for a batch.
  const links = text.split('\n').filter(validateLink).map(normalizeClipboardDedupKey);
  return reasons.find((reason) => {
    const known = new Set(knownTexts[reason]().map(normalizeClipboardDedupKey));
    return known.has(key) || (links.length > 1 && links.every((link) => known.has(link)));
  });
}
