/*
 * Builds the entrance to the task center, and pays the gift for trying enough of its tasks in a
 * day. One task list with today's counts feeds the cards, the rows and the gift, so they agree
 * with each other. Without an account the counts are 0 and the entrance can still be built. After
 * a claim, the state of the gift is read again for the answer.
 */
import type { Account } from '../host/accounts.ts';
import { picture } from '../pictures/picture.ts';
import { openPage } from '../samples/tools.ts';
import { activities } from './activities.ts';
import { countToday, EXPERIENCE_AWARD, Review } from './experience.ts';
import { claim, countOf, giftStatus, highlight, onDay } from './progress.ts';
import { SIGN_AWARD } from './signIn.ts';
import { countsOf } from './watching.ts';

const TASKS_FOR_GIFT = 3;

/**
 * The order matters, because the cards are taken from the front of this list. The banner award is
 * shown as a range: a draw of 1 to 50, which may be doubled to 100.
 */
const tasksOf = (account: Account | undefined) => [
  {
    task_type: 'sign',
    title: '每日签到',
    des: '看一段视频即可签到',
    award: SIGN_AWARD,
    dp_actions: openPage('Sign'),
    total_count: 1,
    user_count: countOf(account, onDay('sign')),
  },
  {
    task_type: 'video',
    title: '看视频',
    des: '进度攒满就能领，每天 5 次',
    award: 20,
    dp_actions: openPage('WatchVideo'),
    ...countsOf(account, 'video'),
  },
  {
    task_type: 'banner',
    title: '逛广告',
    des: '点开广告停留片刻，每天 3 次',
    award: '1~100',
    dp_actions: openPage('WatchBanner'),
    ...countsOf(account, 'banner'),
  },
  {
    task_type: 'experience',
    title: '体验应用',
    des: '上传两张截图，审核后到账',
    award: EXPERIENCE_AWARD,
    dp_actions: openPage('ExperienceTask', { task_type: 'experience_video' }),
    total_count: 1,
    user_count: countToday(account, Review.Passed),
  },
];

function giftOf(account: Account | undefined) {
  // One claim is enough for a task to count here: a single video of five weighs as much as the
  // daily sign-in.
  const done = tasksOf(account).filter(({ user_count }) => user_count > 0).length;
  const isEarned = done >= TASKS_FOR_GIFT;
  return { key: onDay('task wall'), title: '每日任务大礼包', award: 60, done, isEarned };
}

function giftInfo(account: Account | undefined) {
  const gift = giftOf(account);
  // The progress is capped, so four tasks done still read as 3 of 3.
  return {
    is_open: true,
    total_count: TASKS_FOR_GIFT,
    user_count: Math.min(gift.done, TASKS_FOR_GIFT),
    status: giftStatus(account, gift),
  };
}

export const claimTaskWallGift = (account: Account) => ({
  ...claim(account, giftOf(account)),
  taskwall_clear_gift: giftInfo(account),
});

export function entranceInfo(account: Account | undefined) {
  const tasks = tasksOf(account);
  const cards = tasks.slice(0, 3).map(({ title, des, award, ...card }) => ({
    ...card,
    entrance_gift_card_config: { image: picture('taskCard', { text: title, note: `+${award}` }) },
  }));
  const banners = Object.entries(activities).map(([task_id, { title, award }]) => ({
    entrance_gift_banner_config: {
      image: picture('activityBanner', { text: title, note: `限时 +${award} 积分` }),
    },
    dp_actions: openPage('TimeActivityTask', { task_id, task_type: 'time_activity' }),
  }));
  // Unlike for the gift, a row is done only at its full count: 4 of 5 videos still show the button
  // to go on. The badge depends on the amount alone, so another task with an award of 50 would get
  // it too.
  const rows = tasks.map(({ title, des, award, dp_actions, user_count, total_count }) => ({
    title,
    dp_actions,
    entrance_gift_task_config: {
      icon: picture('taskIcon', { text: title }),
      icon_tag_img: award === EXPERIENCE_AWARD ? picture('badge', { text: '高奖励' }) : null,
      task_award_des: `<size value="13"><b>${highlight(`+${award}`)}</b></size>`,
      task_des: des,
      button_text_img: picture(
        'taskButton',
        user_count < total_count ? { text: '去完成' } : { text: '已完成', done: '1' },
      ),
    },
  }));
  return {
    card_info: { list: cards },
    banner_info: { list: banners },
    daily_task_info: { list: rows },
    clear_gift_info: giftInfo(account),
  };
}
