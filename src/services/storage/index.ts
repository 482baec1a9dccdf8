export { type Cache, cacheAt, cacheEntry } from './cache';
export type { StorageKey, StoredValues } from './keys';
export {
  clearLegacyLoginStorage,
  markLegacyLoginMigrationDone,
  migrateLegacyLoginStorageIfNeeded,
} from './legacyLogin';
export { syncQuickFloatNameRule } from './quickFloat';
export { getRecentClipboardUrlList, recordRecentClipboardUrls } from './recentLinks';
export { storage } from './store';
export {
  clearStorage,
  getStorage,
  removeStorage,
  setArrayStorage,
  setStorage,
  syncQuickFloatAuthTokenFromStorage,
} from './values';
