import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { reward } from '../host/credits.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { Refusal } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';

/** By account: how often each reward was claimed, under its name with its day or month. */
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
  /** Its conditions are met. */
  isEarned?: boolean;
}

/** Pays a reward, and gives the dialog that tells of it. */
export function claim(account: Account, { key, title, award, limit = 1, isEarned = true }: Claim) {
  if (countOf(account, key) >= limit) throw new Refusal(400, '奖励已经领取过了');
  if (!isEarned) throw new Refusal(400, '还没有完成领取条件');
  addCount(account, key);
  reward(account, award, title);
  return { award_detail: { award, award_source: title, credits: account.credits } };
}

/** Where the app toasts the success itself, that toast would lie on a dialog's figure. */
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

/** 0 while its conditions are open, 1 when it can be claimed, 2 when it was. */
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
