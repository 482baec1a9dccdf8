/*
 * Handles the daily sign-in and the monthly gifts for signing in on enough days. Signed days and
 * video claims are counted from the claim keys of each day in the current month, so the progress
 * starts over with a new month. Payments go through `claim`, and the sign-in info is built
 * afterwards so that it includes the new claim.
 */
import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { ApiError } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { openPage } from '../samples/tools.ts';
import { claim, condition, countOf, giftStatus, inThisMonth, onDay } from './progress.ts';

export const SIGN_AWARD = 10;

const daysOfMonth = () => Array.from({ length: dayjs().daysInMonth() }, (_, index) => index + 1);

/**
 * Days still to come have no claims and give 0.
 */
const countsByDay = (account: Account, name: string) =>
  daysOfMonth().map((day) => countOf(account, onDay(name, dayjs().date(day))));

const signedDays = (account: Account) =>
  countsByDay(account, 'sign').flatMap((count, index) => (count ? [index + 1] : []));

function giftsOf(account: Account) {
  const signed = signedDays(account).length;
  const videos = countsByDay(account, 'video').reduce((sum, count) => sum + count);
  // The last gift needs the whole month, so its day count varies from 28 to 31. The position also
  // selects the award and the number of videos: the gift for 15 days has index 2, needs 2 video
  // claims and pays 60.
  return [5, 10, 15, 20, 25, dayjs().daysInMonth()].map((days, index) => {
    const conditions = [condition(`本月签到 ${days} 天`, signed, days)];
    if (index > 0) {
      conditions.push(condition(`看视频领奖 ${index} 次`, videos, index, openPage('WatchVideo')));
    }
    return {
      days,
      conditions,
      key: inThisMonth(`sign gift ${days}`),
      title: `累计签到 ${days} 天礼包`,
      award: [20, 40, 60, 80, 100, 200][index]!,
      isEarned: conditions.every(({ status }) => status),
    };
  });
}

export function signInfo(account: Account) {
  const gifts = giftsOf(account);
  const month_day_count = dayjs().daysInMonth();
  const describe = (gift: (typeof gifts)[number]) => ({
    award_image: picture('signGift', { text: `${gift.days}天`, note: `+${gift.award}` }),
    award: gift.award,
    user_status: giftStatus(account, gift),
    conditions: gift.conditions,
  });
  // In a month of 30 days, the maximum is 300 for signing in plus 600 - 100 = 500 for the gifts,
  // which makes 800.
  return {
    month_day_count,
    is_today_signed: countOf(account, onDay('sign')) > 0,
    month_max_award_count: gifts.reduce(
      (sum, { award }) => sum + award,
      month_day_count * SIGN_AWARD,
    ),
    daily_sign_award: SIGN_AWARD,
    signed_list: signedDays(account),
    gift_info: Object.fromEntries(gifts.map((gift) => [gift.days, describe(gift)])),
  };
}

export const signToday = (account: Account) => ({
  ...claim(account, { key: onDay('sign'), title: '每日签到', award: SIGN_AWARD }),
  sign_info: signInfo(account),
});

/**
 * `giftIndex` is the day count of a gift, such as 10, not its position, and has to be a number.
 */
export function claimSignGift(account: Account, giftIndex: unknown) {
  const gift = giftsOf(account).find(({ days }) => days === giftIndex);
  if (!gift) throw new ApiError(404, '没有这个礼包');
  return { ...claim(account, gift), sign_info: signInfo(account) };
}
