/*
 * Finds the voices an account may use and turns a voice id and an emotion into engine settings.
 * Nothing is stored for this: the same id gives the same variant and base pitch each time.
 */
import type { Account } from '../host/accounts.ts';
import { pageOf } from '../host/pages.ts';
import type { Params } from '../host/routes.ts';
import { voices } from '../samples/voices.ts';
import { clonesOf } from './clones.ts';
import type { SpeechOptions } from './speak.ts';

export const defaultVoice = voices[0]!.voice_info;

/** Returns the voice if the account may use it. */
export const findVoice = (account: Account, voiceId: unknown) =>
  [...voices, ...clonesOf(account)].find(({ voice_info }) => voice_info.voice_id === voiceId)
    ?.voice_info;

export function voicePage<Entry>(entries: Entry[], { cursor }: Params, size?: number) {
  const page = pageOf(entries, cursor, size);
  return { voice_list: page.list, cursor: page.cursor };
}

const moods: Record<string, { speed: number; pitch: number } | undefined> = {
  happy: { speed: 1.1, pitch: 10 },
  sad: { speed: 0.85, pitch: -10 },
  angry: { speed: 1.15, pitch: 4 },
  gentle: { speed: 0.92, pitch: 2 },
};

/** Returns the parameters for a voice. Its pitch is derived from the id. */
export function speechOptionsOf(voiceId: string, emotionId: string): SpeechOptions {
  // For the id "a" this is 7 * 31 + 97 = 314, which gives variant number 3 and a base pitch of 49.
  const seed = [...voiceId].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 7);
  // Undefined for ids outside the samples, such as clones, which then get an "f" variant.
  const isMale = voices.find(({ voice_info }) => voice_info.voice_id === voiceId)?.isMale;
  const { speed = 1, pitch = 0 } = moods[emotionId] ?? {};
  return {
    variant: `${isMale ? 'm' : 'f'}${1 + (seed % 4)}`,
    speed,
    pitch: 35 + (seed % 30) + pitch,
  };
}
