import { getStorage, setStorage } from '@/services/storage';
import { BatchLink, type BatchRow } from './BatchLink';

/** A link of the batch, with its result if it has one. */
type KeptLink = { text: string } & Partial<Omit<BatchRow, 'link'>>;

declare module '@/services/storage/keys' {
  interface StoredValues {
    /** Stored because the phone may end the app, and extracting a link again costs credits. */
    'source-parse-batch': KeptLink[];
  }
}

const KEY = 'source-parse-batch';

export function readBatch(): { entries: BatchLink[]; rows: BatchRow[] } {
  const kept = (getStorage(KEY) ?? []).map(({ text, ...result }) => ({
    link: new BatchLink(text),
    ...result,
  }));
  return {
    entries: kept.map(({ link }) => link),
    rows: kept.flatMap(({ info, ...row }) => (info ? [{ ...row, info }] : [])),
  };
}

export function writeBatch(entries: BatchLink[], rows: BatchRow[]): void {
  const results = new Map(rows.map(({ link, ...result }) => [link, result]));
  setStorage(
    KEY,
    entries.map((link) => ({ text: link.text, ...results.get(link) })),
  );
}
