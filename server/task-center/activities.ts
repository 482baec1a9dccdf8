/*
 * Works out how far an account has got with the daily activities, and pays their awards.
 * Information and claims go through the same lookup, which evaluates the conditions against
 * today's counts and adds the key under which the claim is counted. Claiming returns fresh
 * activity info, so the payment has to come first.
 */
import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { ApiError, type Params } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { openPage } from '../samples/tools.ts';
import { countToday, Review } from './experience.ts';
import { claimWithNotice, condition, countOf, giftStatus, onDay } from './progress.ts';

/** All activities restart every day. */
export const activities = {
  'daily-duo': {
    title: '今日加油包',
    note: '签到再看一轮视频，多领 30 积分',
    award: 30,
    needsReview: false,
    steps: '每天签到一次|把视频进度攒到 100%|回到这里领取奖励',
    // A function, so that the counts and the day in their keys are read anew on each request.
    conditions: (account: Account) => [
      condition('完成今日签到', countOf(account, onDay('sign')), 1, openPage('Sign')),
      condition('看视频领奖 1 次', countOf(account, onDay('video')), 1, openPage('WatchVideo')),
    ],
  },
  'try-an-app': {
    title: '体验官招募',
    note: '通过一次体验审核，再送 80 积分',
    award: 80,
    needsReview: true,
    steps: '观看广告并截图|下载应用，体验后截图|提交审核，通过后领奖',
    conditions: (account: Account) => [
      condition(
        '通过广告体验任务的审核',
        countToday(account, Review.Passed),
        1,
        openPage('ExperienceTask', { task_type: 'experience_video' }),
      ),
    ],
  },
};

function find(account: Account, { task_id }: Params) {
  // Accepts own keys only; an inherited name such as `toString` gets the 404 too.
  if (!Object.hasOwn(activities, String(task_id))) throw new ApiError(404, '活动不存在或已结束');
  const activity = activities[task_id as keyof typeof activities];
  const conditions = activity.conditions(account);
  const isEarned = conditions.every(({ status }) => status);
  // The day in the key is what restarts the activity: tomorrow's key has no claims yet.
  return { ...activity, conditions, isEarned, key: onDay(`activity ${task_id}`) };
}

export function activityInfo(account: Account, params: Params) {
  const activity = find(account, params);
  const { title, note, needsReview, isEarned, steps } = activity;
  // A passed submission wins over a pending one, so the award stays claimable while another
  // submission is in review.
  const isInReview = needsReview && !isEarned && countToday(account, Review.Pending) > 0;
  return {
    // 1: in progress, 2: claimable, 3: claimed, 4: under review
    status: isInReview ? 4 : giftStatus(account, activity) + 1,
    task_award: activity.award,
    task_title_image: picture('slogan', { text: title, note }),
    task_endtime: dayjs().endOf('day').unix(),
    conditions_list: activity.conditions,
    is_need_review: needsReview,
    extra: { gonglue_image_list: [picture('activityGuide', { lines: steps })] },
  };
}

export const claimActivity = (account: Account, params: Params) => ({
  ...claimWithNotice(account, find(account, params)),
  task_info: activityInfo(account, params),
});
