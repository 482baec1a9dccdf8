import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { reward } from '../host/credits.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { ApiError } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';

/** Number of claims, keyed by account and then by the reward's name with its day or month. */
const claims = jsonStore<Record<string, number>>('reward-claims');

export const onDay = (name: string, day = dayjs()) => `${day.format('YYYY-MM-DD')} ${name}`;
export const inThisMonth = (name: string) => `${dayjs().format('YYYY-MM')} ${name}`;

export const countOf = (account: Account | undefined, key: string): number =>
  claims.records[account?.user_code ?? '']?.[key] ?? 0;

export function addCount(account: Account, key: string): void {
  const { user_code } = account;
  claims.records[user_code] = { ...claims.records[user_code], [key]: countOf(account, key) + 1 };
  claims.save();
}

interface Claim {
  key: string;
  title: string;
  award: number;
  limit?: number;
  /** Whether the conditions are met. */
  isEarned?: boolean;
}

/** Pays a reward, and returns the dialog that reports it. */
export function claim(account: Account, { key, title, award, limit = 1, isEarned = true }: Claim) {
  if (countOf(account, key) >= limit) throw new ApiError(400, '奖励已经领取过了');
  if (!isEarned) throw new ApiError(400, '还没有完成领取条件');
  addCount(account, key);
  reward(account, award, title);
  return { award_detail: { award, award_source: title, credits: account.credits } };
}

/**
 * Returns a banner instead of a dialog, for rewards after which the app shows a toast that would
 * cover the dialog.
 */
export function claimWithNotice(account: Account, details: Claim) {
  const { award, award_source } = claim(account, details).award_detail;
  return {
    inner_push_detail: {
      icon: picture('taskIcon', { text: award_source }),
      title: `获得 ${award} 积分`,
      des: `来源：${award_source}`,
      show_time: 3,
    },
  };
}

/** 0: conditions not met, 1: claimable, 2: claimed. */
export const giftStatus = (account: Account | undefined, { key, isEarned }: Claim): number =>
  countOf(account, key) ? 2 : Number(isEarned);

export const highlight = (text: string | number) => `<color value="#FF4949">${text}</color>`;

export const condition = (words: string, done: number, target: number, dp_actions?: object[]) => ({
  des: `${words}（${highlight(Math.min(done, target))}/${target}）`,
  status: Number(done >= target),
  user_count: done,
  target_count: target,
  dp_actions,
});
