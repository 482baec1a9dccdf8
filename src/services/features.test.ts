/*
 * Runs the switch preferences against real storage calls. The dubbing cases merge choices and
 * compare the effective settings, and the migration case moves older values into the preferences.
 * Storage is emptied before each test, but the run-once state of the migrations lives in the
 * module and outlasts that.
 */
import { beforeEach, expect, it } from 'vitest';
import {
  getEffectiveDubbingAdvancedSettings,
  getVipSwitchPreferences,
  mergeVipSwitchPreferences,
  migrateLegacyDownloadThreadsVipPreferences,
  migrateLegacySourceParseAlbumVipPreferences,
} from './features';
import { clearStorage, setStorage } from './storage';

beforeEach(clearStorage);

const settings = { gen_srt: true, quality: 1, audio_type: 'flac', narration_mode: 'open' };
const able = { support_srt: true, support_narration_mode: true };

it.each([
  ['no voice', null, {}, [false, 1, 'wav', 'close']],
  ['a voice that can all', able, {}, [true, 1, 'wav', 'open']],
  [
    'a voice without 48K',
    { sample_rate_list: [{ rate: 24000 }] },
    { dubbing_use_hd_audio: true },
    [false, 0, 'wav', 'close'],
  ],
  [
    'choices against the settings',
    able,
    {
      dubbing_gen_srt: false,
      dubbing_use_hd_audio: false,
      dubbing_audio_type: 'mp3',
      dubbing_narration_mode: 'close',
    },
    [false, 0, 'mp3', 'close'],
  ],
] as const)('dubs with %s', (_, voice, chosen, effective) => {
  mergeVipSwitchPreferences(chosen);
  // Object.values follows the order in which the fields are returned: subtitles, quality, audio
  // type, narration mode.
  expect(Object.values(getEffectiveDubbingAdvancedSettings(settings, voice as never))).toEqual(
    effective,
  );
});

it('migrates older settings once, without overwriting newer ones', () => {
  setStorage('download-settings', { threads: 5 });
  setStorage('source-parse-settings', { videoAutoSaveAlbum: true, imageAutoSaveAlbum: true });
  // A stored false counts as a choice, so the old true for images must not replace it.
  mergeVipSwitchPreferences({ source_parse_image_auto_save_album: false });
  const moved = {
    download_threads: 5,
    source_parse_video_auto_save_album: true,
    source_parse_image_auto_save_album: false,
  };
  migrateLegacyDownloadThreadsVipPreferences();
  migrateLegacySourceParseAlbumVipPreferences();
  expect(getVipSwitchPreferences()).toEqual(moved);

  // The old value is back and nothing is chosen, so only the run-once guard can keep the
  // preferences empty here.
  clearStorage();
  setStorage('download-settings', { threads: 5 });
  migrateLegacyDownloadThreadsVipPreferences();
  expect(getVipSwitchPreferences()).toEqual({});
});
