/*
 * Gives an account past sign-ins, ledger entries and submissions, written through the same
 * functions as new ones. The submissions are stored unreviewed; a later call of `finishReviews`
 * books their verdicts.
 */
import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { book } from '../host/credits.ts';
import { picture } from '../pictures/picture.ts';
import { addSubmission, EXPERIENCE_AWARD } from './experience.ts';
import { addCount, countOf, onDay } from './progress.ts';
import { SIGN_AWARD } from './signIn.ts';

const VERDICTS = [
  { total_award: EXPERIENCE_AWARD },
  {
    total_award: 0,
    review_reason: '广告截图不完整，看不到应用名称；请在广告播放完毕后截取整个屏幕',
  },
  { total_award: EXPERIENCE_AWARD },
  { total_award: -20, review_reason: '多次提交相同的截图' },
];

/** Creates six weeks of history for an active user, once. */
export function createHistory(account: Account): void {
  if (countOf(account, 'history')) return;
  addCount(account, 'history');
  const pics = ['广告画面', '应用首页'].map((text) =>
    picture('screenshot', { text, note: '打开' }),
  );
  // Runs from the oldest day to the newest, because `addSubmission` puts each entry in front.
  for (let daysAgo = 42; daysAgo > 0; daysAgo--) {
    const day = dayjs().subtract(daysAgo, 'day').hour(9).minute(daysAgo);
    const time = day.unix();
    addCount(account, onDay('sign', day));
    book(account, { title: '每日签到', amount: SIGN_AWARD }, time);
    if (daysAgo % 4 === 1) book(account, { title: '视频转文字', amount: -2 }, time + 7000);
    // Days 42, 39 and so on down to 3 get a submission. Day 39 is odd, so it is a video, and 39 %
    // 4 = 3 selects the penalty of -20.
    if (daysAgo % 3 !== 0) continue;
    addSubmission(account, {
      task_type: daysAgo % 2 ? 'experience_video' : 'experience_banner',
      pics,
      record_time: time + 20_000,
      due: time + 23_000,
      verdict: VERDICTS[daysAgo % VERDICTS.length]!,
    });
  }
}
