import { getStorage, removeStorage, setStorage } from '@/services/storage';
import type { DownloadRecord } from './DownloadRecord';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'download-records': DownloadRecord[];
    /** Records written since the whole list was, which is too slow to do for each one. */
    'download-records-ended': DownloadRecord[];
  }
}

const listOf = (key: 'download-records' | 'download-records-ended'): DownloadRecord[] => {
  const stored = getStorage(key);
  return Array.isArray(stored) ? stored : [];
};

export function readRecords(): DownloadRecord[] {
  const ended = new Map(listOf('download-records-ended').map((record) => [record.uid, record]));
  const records = listOf('download-records').map((record) => {
    const latest = ended.get(record.uid) ?? record;
    ended.delete(record.uid);
    return latest;
  });
  return [...[...ended.values()].reverse(), ...records];
}

export function writeRecords(records: DownloadRecord[]): void {
  setStorage('download-records', records);
  removeStorage('download-records-ended');
}

/** Stores one record at once. */
export const writeRecord = (record: DownloadRecord): void =>
  setStorage('download-records-ended', [...listOf('download-records-ended'), record]);
