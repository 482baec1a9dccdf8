/*
 * Tests which stored values SourceParseSettingsStore takes over at its start and how its settings
 * affect each other.
 */
import { expect, it } from 'vitest';
import { getVipSwitchPreferences } from '@/services/features';
import { getStorage, setStorage } from '@/services/storage';
import { SourceParseSettingsStore } from './SourceParseSettingsStore';

it('migrates the settings of earlier versions', () => {
  // Holds one current setting and one field of the old format. Settings missing from it must come
  // out with their defaults.
  setStorage('source-parse-settings', { autoPlay: false, videoAutoSaveAlbum: true });
  const settings = new SourceParseSettingsStore();
  const { autoPlay, autoSniffWithFailure, videoAutoSaveAlbum, imageAutoSaveAlbum } = settings;
  expect([autoPlay, autoSniffWithFailure]).toEqual([false, true]);
  expect([videoAutoSaveAlbum, imageAutoSaveAlbum]).toEqual([true, false]);
  // Creating the store already rewrites the record, without the old field.
  expect(getStorage('source-parse-settings')).not.toHaveProperty('videoAutoSaveAlbum');
  settings.setVideoAutoSaveAlbum(false);
  expect(getVipSwitchPreferences().source_parse_video_auto_save_album).toBe(false);
});

it('disabling autoplay also cancels a pending one', () => {
  const settings = new SourceParseSettingsStore();
  settings.setPendingExtractAutoplay(true);
  settings.setAutoPlay(false);
  // Turning autoplay on again must not bring the cancelled one back.
  settings.setAutoPlay(true);
  expect(settings.pendingExtractAutoplay).toBe(false);
});
