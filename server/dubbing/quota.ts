import type { Account } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';

const ALLOWANCE = 50_000;

/** Characters that have been spoken, by account. */
const consumed = jsonStore<number>('dubbing-quota');

export function quotaOf({ user_code }: Account) {
  const consumed_chars = consumed.records[user_code] ?? 0;
  return { consumed_chars, remaining_chars: Math.max(0, ALLOWANCE - consumed_chars) };
}

export function consume(account: Account, characters: number): void {
  consumed.records[account.user_code] = quotaOf(account).consumed_chars + characters;
  consumed.save();
}
