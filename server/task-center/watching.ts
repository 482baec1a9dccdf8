/*
 * Describes the video and banner tasks, and pays for them. Both share one path: the kind selects
 * the title, limit and award, and its name with the day forms the key under which claims are
 * counted. An approved experience task of either type doubles both awards. The answer to a claim
 * includes the updated counts.
 */
import { randomInt } from 'node:crypto';
import type { Account } from '../host/accounts.ts';
import { picture } from '../pictures/picture.ts';
import { countToday, Review } from './experience.ts';
import { claimWithNotice, countOf, onDay } from './progress.ts';

/** Few steps, so that the tasks can be tested manually. */
const tasks = {
  video: {
    title: '看视频领积分',
    limit: 5,
    award: () => 20,
    config: { ad_rate: { video: 3, chaping: 1 }, ad_progress: { video: 50, chaping: 35 } },
  },
  banner: {
    title: '看广告领积分',
    limit: 3,
    // The upper bound is exclusive, so each claim draws 1 to 50.
    award: () => randomInt(1, 51),
    config: { ad_click_time: 3, ad_countdown_time: 5, show_count: 3 },
  },
};

type Kind = keyof typeof tasks;

export const countsOf = (account: Account | undefined, kind: Kind) => ({
  total_count: tasks[kind].limit,
  user_count: countOf(account, onDay(kind)),
});

/** An approved experience task doubles the day's rewards. */
const hasTicket = (account: Account) => countToday(account, Review.Passed) > 0;

export const watchingInfo = (account: Account, kind: Kind) => ({
  task_info: { ...countsOf(account, kind), task_extra_config: tasks[kind].config },
  ticket_info: {
    is_enough_ticket: hasTicket(account),
    task_type: `experience_${kind}`,
    ticket_task_image: picture('banner', { text: '领高倍券', note: '完成体验任务，今日奖励翻倍' }),
  },
});

export function claimWatching(account: Account, kind: Kind) {
  const { title, limit, award } = tasks[kind];
  // Read at the time of the claim, so awards paid earlier in the day stay single.
  const factor = hasTicket(account) ? 2 : 1;
  return {
    ...claimWithNotice(account, { key: onDay(kind), title, limit, award: award() * factor }),
    ...watchingInfo(account, kind),
  };
}
