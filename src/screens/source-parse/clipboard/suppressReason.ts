import { getRecentClipboardUrlList } from '@/services/storage';
import { pickFirstValidLinkFromText, validateLink } from '@/services/validators';
import { BatchContentController } from '../batch/store/BatchContentController';
import { SingleContentController } from '../link/SingleContentController';
import { SourceParseRecordStore } from '../records/SourceParseRecordStore';

/** What two texts with the same link have in common. */
export const normalizeClipboardDedupKey = (text: string): string | undefined =>
  (pickFirstValidLinkFromText(text) ?? text).trim() || undefined;

const knownTexts = {
  'recent-url': getRecentClipboardUrlList,
  'single-input': () => [SingleContentController.shared().mixController.content],
  'batch-input': () => BatchContentController.shared().links,
  records: () => SourceParseRecordStore.shared().recordList.map(({ content }) => content),
} satisfies Record<string, () => readonly string[]>;

export type SuppressReason = keyof typeof knownTexts;

/** Where the app already has this link; then the user need not be asked. */
export function getClipboardSuppressReason(text: string): SuppressReason | undefined {
  const key = normalizeClipboardDedupKey(text);
  if (!key) return undefined;
  const reasons = Object.keys(knownTexts) as SuppressReason[];
  // Copied for a batch, several links are one text.
  const links = text.split('\n').filter(validateLink).map(normalizeClipboardDedupKey);
  return reasons.find((reason) => {
    const known = new Set(knownTexts[reason]().map(normalizeClipboardDedupKey));
    return known.has(key) || (links.length > 1 && links.every((link) => known.has(link)));
  });
}
