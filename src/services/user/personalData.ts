import { storage } from '../storage';

/** Copies of what the server has; their owner gets them from there again. */
const personalKeys = [
  'prompt-data',
  'text-parse-records-cache',
  'dubbing-config',
  'dubbing-records-list-cache',
  'wechat-video-bound-cache',
  'wechat-video-list-cache',
];

/** These exist on this phone only, so they are put aside until their owner returns. */
const historyKeys = [
  'source-parse-records',
  'source-parse-sniff-history',
  'home-search-history',
  'dubbing-unsaved-scripts',
];

function move(from: string, to: string): void {
  const value = storage.getString(from);
  if (value === undefined) return;
  storage.set(to, value);
  storage.delete(from);
}

/** Takes out of the storage's readable keys what the next account must not see. */
export function switchPersonalData(formerUser: string, nextUser: string): void {
  personalKeys.forEach(storage.delete);
  for (const key of historyKeys) {
    move(key, `${key}:${formerUser}`);
    move(`${key}:${nextUser}`, key);
  }
}
