/*
 * Keeps the cloned voices of each account in a JSON store, read and written as whole lists.
 */
import type { Account } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';

export interface Clone {
  voice_id: string;
  verify_audio_url: string;
  voice_info: {
    voice_id: string;
    voice_name: string;
    voice_des: string;
    voice_avatar: string;
    voice_type: 'clone';
  };
}

/** Keyed by account, sorted from newest to oldest. */
const clones = jsonStore<Clone[]>('dubbing-clones');

export const clonesOf = ({ user_code }: Account): Clone[] => clones.records[user_code] ?? [];

/**
 * Replaces the stored list, so `own` must contain every clone to keep, newest first.
 */
export function saveClones({ user_code }: Account, own: Clone[]): void {
  clones.records[user_code] = own;
  clones.save();
}
