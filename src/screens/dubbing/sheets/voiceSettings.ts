/*
 * Converts between the stored settings and the values of a settings sheet, limits these to a voice
 * and describes them in words. toValues and toSettings are a pair: a field added to one needs its
 * counterpart in the other, or saving would drop it.
 */
import type { DubbingSettings } from '../model/settings';
import type { VoiceInfo } from '../model/types';

/** Values of a voice settings sheet. */
export interface VoiceSettingsValues {
  speed: number;
  volume: number;
  pitch: number;
  quality: number;
  genSrt: boolean;
  audioType: string;
  narrationMode: string;
}

export const toValues = (settings: DubbingSettings): VoiceSettingsValues => ({
  speed: settings.speed_rate,
  volume: settings.volume_rate,
  pitch: settings.pitch_rate,
  // Templates that an earlier build has edited have a text here.
  quality: Number(settings.quality),
  genSrt: settings.gen_srt,
  audioType: settings.audio_type,
  narrationMode: settings.narration_mode,
});

export const toSettings = (values: VoiceSettingsValues) => ({
  speed_rate: values.speed,
  volume_rate: values.volume,
  pitch_rate: values.pitch,
  quality: values.quality,
  gen_srt: values.genSrt,
  audio_type: values.audioType,
  narration_mode: values.narrationMode,
});

/**
 * An unknown voice or one without a rate list counts as allowing it. An empty list does not,
 * because some() finds nothing in it.
 */
export const allows48K = (voice: VoiceInfo | undefined): boolean =>
  voice?.sample_rate_list?.some(({ rate }) => rate === 48000) ?? true;

/** Disables the settings that the voice does not support. */
export const fitToVoice = (
  values: VoiceSettingsValues,
  voice: VoiceInfo | undefined,
): VoiceSettingsValues => ({
  ...values,
  quality: allows48K(voice) ? values.quality : 0,
  genSrt: !!voice?.support_srt && values.genSrt,
  narrationMode: voice?.support_narration_mode ? values.narrationMode : 'close',
});

/** Descriptions with their minimum pitch. */
const pitchBands: [number, string][] = [
  [7, '(很高亢，适合激情解说)'],
  [3, '(偏高亢，更有活力)'],
  [1, '(略高，稍显明快)'],
  [0, '(原始音调)'],
  [-3, '(略低，更沉稳)'],
  [-7, '(偏低沉，更有磁性)'],
];

/**
 * Takes the first band that fits, so the bands must stay in descending order. A pitch of 5 fails 7
 * and matches 3; -8 matches none and gets the fallback.
 */
export const describePitch = (pitch: number): string =>
  pitchBands.find(([lowest]) => pitch >= lowest)?.[1] ?? '(很低沉，适合旁白)';

/**
 * Counts four characters a second at 100, so 150 gives 6 and 130 gives 5.2, rounded to 5.
 */
export const describeSpeed = (speed: number): string => `(约${Math.round((speed / 100) * 4)}字/秒)`;
