/*
 * Counts the characters an account has used this month against a fixed allowance. The month is
 * part of the storage key, so a new month starts at zero without a reset. Recording does not
 * enforce the allowance, so callers compare with quotaOf first.
 */
import type { Account } from '../host/accounts.ts';
import { jsonStore } from '../host/jsonStore.ts';

const ALLOWANCE = 50_000;

/** Spoken characters, keyed by account and month. */
const consumed = jsonStore<number>('dubbing-quota');

function firstOfMonth(monthsAhead: number): string {
  const now = new Date();
  // Month 12 rolls over into January. Building in UTC keeps toISOString from shifting the day.
  return new Date(Date.UTC(now.getFullYear(), now.getMonth() + monthsAhead))
    .toISOString()
    .slice(0, 10);
}

const keyOf = ({ user_code }: Account) => `${user_code} ${firstOfMonth(0)}`;

export const nextRenewal = () => `${firstOfMonth(1)} 00:00`;

export function quotaOf(account: Account) {
  const consumed_chars = consumed.records[keyOf(account)] ?? 0;
  return { consumed_chars, remaining_chars: Math.max(0, ALLOWANCE - consumed_chars) };
}

export function consume(account: Account, characters: number): void {
  consumed.records[keyOf(account)] = quotaOf(account).consumed_chars + characters;
  consumed.save();
}
