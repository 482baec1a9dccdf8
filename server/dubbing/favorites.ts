import { type Account, optionalCaller } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';
import type { Params } from '../host/routes.ts';
import { cases } from '../samples/cases.ts';
import type { Voice } from '../samples/voices.ts';

/** Ids of favourite voices, keyed by account, newest first. */
const favorites = jsonStore<string[]>('dubbing-favorites');

export const favoritesOf = (account: Account | undefined): string[] =>
  favorites.records[account?.user_code ?? ''] ?? [];

export function markFavorite(account: Account, voiceId: string, isFavorite: boolean): void {
  const others = favoritesOf(account).filter((id) => id !== voiceId);
  favorites.records[account.user_code] = isFavorite ? [voiceId, ...others] : others;
  favorites.save();
}

/** Returns voices as list entries for the caller, who may be logged out. */
export function entriesOf(list: Voice[], params: Params) {
  const marked = favoritesOf(optionalCaller(params));
  return list.map(({ id, demo_url, voice_info }) => ({
    id,
    demo_url,
    voice_info,
    is_favorite: marked.includes(voice_info.voice_id),
    is_have_demo: cases.some((shown) => shown.voice_info === voice_info),
  }));
}
