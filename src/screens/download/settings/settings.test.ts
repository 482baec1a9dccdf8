/*
 * Checks how the download settings are read, corrected and stored again. Each test starts with
 * fresh modules and puts records into storage before the store is created, then compares what
 * storage holds afterwards.
 */
import { beforeEach, expect, test, vi } from 'vitest';

// Without this, `shared()` would return the store of an earlier test, which has already read its
// records.
beforeEach(() => vi.resetModules());

/** Starts the app with these records, and returns its settings. */
async function start(settings?: unknown, preferences?: object) {
  const { getStorage, setStorage, storage } = await import('@/services/storage');
  storage.clearAll();
  if (settings) setStorage('download-settings', settings);
  if (preferences) setStorage('vip-switch-preferences', preferences);
  // Imported after the records are written, so that the store finds them however early it reads
  // them.
  const { DownloadSettingsStore } = await import('./DownloadSettingsStore');
  const store = DownloadSettingsStore.shared();
  return { store, stored: () => getStorage('download-settings'), getStorage };
}

const defaults = {
  threads: 1,
  autoMd5: false,
  nameRule: 'original',
  network: 'wifi',
  maxCompletedFailedRecordCount: 50,
  showDownloadFlyAnim: true,
};

// The last column lists just the differences from `defaults`. An unknown 7 falls back to 1, while
// 0 is a valid choice and stays; 10 from the shared preferences wins over 3 in the record.
test.each([
  ['nothing', undefined, undefined, {}],
  ['an unreadable record', 'broken {', undefined, {}],
  [
    'a record of an older build',
    { threads: 5, autoMd5: true },
    undefined,
    { threads: 5, autoMd5: true },
  ],
  ['an unknown number of downloads', { threads: 7 }, undefined, {}],
  ['no limit', { threads: 0 }, undefined, { threads: 0 }],
  ['a choice kept elsewhere', { threads: 3 }, { download_threads: 10 }, { threads: 10 }],
  ['an unknown limit', { maxCompletedFailedRecordCount: 75 }, undefined, {}],
])('settings after a start with %s', async (_, settings, preferences, expected) => {
  const { stored } = await start(settings, preferences);
  expect(stored()).toEqual({ ...defaults, ...expected });
});

test('stores a changed setting, also in the shared preferences', async () => {
  const { store, stored, getStorage } = await start();
  store.setThreads(20);
  store.setMaxCompletedFailedRecordCount(300);
  expect(stored()).toMatchObject({ threads: 20, maxCompletedFailedRecordCount: 300 });
  expect(getStorage('vip-switch-preferences')).toEqual({ download_threads: 20 });
});
