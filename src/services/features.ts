/*
 * Keeps the user's switches as one stored object and derives settings from it. Reads fall back to
 * an empty object and writes merge into what is stored, so a missing field keeps meaning "not
 * set". The migrations rely on this to copy an older value only where nothing was chosen, and the
 * dubbing function to let a choice override the settings passed in.
 */
import { getStorage, setStorage } from './storage';

/** The user's advanced settings of several features; a missing field has not been set yet. */
export interface FeatureSwitchPreferences {
  /** Threads of a download; 0 means no limit. */
  download_threads?: number;
  text_parse_subtitle?: boolean;
  text_parse_speaker_separate?: boolean;
  source_parse_video_auto_save_album?: boolean;
  source_parse_image_auto_save_album?: boolean;
  source_parse_quick_float?: boolean;
  dubbing_gen_srt?: boolean;
  dubbing_use_hd_audio?: boolean;
  dubbing_audio_type?: 'wav' | 'mp3' | 'pcm';
  dubbing_narration_mode?: 'open' | 'close';
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'vip-switch-preferences': FeatureSwitchPreferences;
  }
}

const STORAGE_KEY = 'vip-switch-preferences';

export const getVipSwitchPreferences = (): FeatureSwitchPreferences =>
  getStorage(STORAGE_KEY) ?? {};

/**
 * The merge is shallow, and a field passed as undefined replaces the stored value, which makes it
 * unset again.
 */
export const mergeVipSwitchPreferences = (fields: FeatureSwitchPreferences): void =>
  setStorage(STORAGE_KEY, { ...getVipSwitchPreferences(), ...fields });
export const writeVipSwitchPreferencesMerge = mergeVipSwitchPreferences;

/**
 * Does not round to the nearest step: 4 and 50 both become 1, while 0 stays 0.
 */
export const clampDownloadThreadsForVip = (threads: number): number =>
  [0, 1, 3, 5, 10, 20].includes(threads) ? threads : 1;

/**
 * The flag is set after the run, so a run that throws can be repeated by the next call. It is held
 * in memory, so a restart of the app allows another run.
 */
const once = (run: () => void): (() => void) => {
  let hasRun = false;
  return () => {
    if (!hasRun) run();
    hasRun = true;
  };
};

/**
 * Older builds stored these settings with their feature; typed loosely, since today's types lack
 * them.
 */
const legacySettings = (key: 'download-settings' | 'source-parse-settings') =>
  getStorage(key) as Record<string, unknown> | undefined;

export const migrateLegacyDownloadThreadsVipPreferences = once(() => {
  const threads = legacySettings('download-settings')?.threads;
  // Compares with undefined because 0 is a valid choice that must not be overwritten.
  const isChosen = getVipSwitchPreferences().download_threads !== undefined;
  if (!isChosen && typeof threads === 'number' && threads !== 1) {
    mergeVipSwitchPreferences({ download_threads: threads });
  }
});

/**
 * Only an old true is moved; an old false leaves the field unset.
 */
export const migrateLegacySourceParseAlbumVipPreferences = once(() => {
  const old = legacySettings('source-parse-settings');
  const chosen = getVipSwitchPreferences();
  const moved: FeatureSwitchPreferences = {};
  if (old?.videoAutoSaveAlbum === true && chosen.source_parse_video_auto_save_album === undefined) {
    moved.source_parse_video_auto_save_album = true;
  }
  if (old?.imageAutoSaveAlbum === true && chosen.source_parse_image_auto_save_album === undefined) {
    moved.source_parse_image_auto_save_album = true;
  }
  if (Object.keys(moved).length) mergeVipSwitchPreferences(moved);
});

export interface AdvancedDubbingSettings {
  gen_srt: boolean;
  /** 1 is high definition. */
  quality: number;
  audio_type: string;
  narration_mode: string;
}
interface VoiceAbilities {
  support_srt?: boolean;
  support_narration_mode?: boolean;
  sample_rate_list?: { rate: number }[];
}

/** The user's settings, limited to what the chosen voice supports. */
export function getEffectiveDubbingAdvancedSettings(
  settings: AdvancedDubbingSettings,
  voice?: VoiceAbilities | null,
): AdvancedDubbingSettings {
  const chosen = getVipSwitchPreferences();
  const rates = voice?.sample_rate_list;
  // A voice without a list of rates counts as able, whereas an empty list rules high definition
  // out.
  const canBeHd = !rates || rates.some(({ rate }) => rate === 48000);
  // The comparison binds tighter than ??, so a stored false wins even when the quality is 1.
  const isHd = chosen.dubbing_use_hd_audio ?? settings.quality === 1;
  const type = chosen.dubbing_audio_type ?? settings.audio_type;
  const narration = chosen.dubbing_narration_mode ?? settings.narration_mode;
  return {
    gen_srt: !!voice?.support_srt && (chosen.dubbing_gen_srt ?? settings.gen_srt),
    quality: canBeHd && isHd ? 1 : 0,
    audio_type: ['wav', 'mp3', 'pcm'].includes(type) ? type : 'wav',
    narration_mode: voice?.support_narration_mode && narration === 'open' ? 'open' : 'close',
  };
}
