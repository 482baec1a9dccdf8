/*
 * Stores the submissions of the experience tasks and simulates their review. The verdict is fixed
 * when a submission arrives, but stays behind the pending state until `finishReviews` finds that
 * its time has come, marks it as reviewed and books the amount. States and today's counts are
 * derived from the stored list. The functions that read them don't finish reviews themselves, so
 * `finishReviews` has to run first for a current answer.
 */
import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { book, now } from '../host/credits.ts';
import { jsonStore } from '../host/jsonStore.ts';
import { ApiError, type Params } from '../host/routes.ts';
import { resolveTaskEnd, type TaskEnd } from '../host/taskEnds.ts';
import { picture } from '../pictures/picture.ts';

export const Review = { NotSubmitted: 0, Rejected: -2, Pending: -3, Passed: 2 };
export const EXPERIENCE_AWARD = 50;

/**
 * Also serves as the list of accepted task types.
 */
const NAMES: Record<string, string> = {
  experience_video: '视频广告体验',
  experience_banner: '横幅广告体验',
};

/**
 * An outcome that isn't listed takes 8 seconds; `never` means more than 31 years.
 */
const REVIEW_SECONDS: Partial<Record<TaskEnd, number>> = { instant: 0, slow: 30, never: 1e9 };

export interface Submission {
  orderid: string;
  task_type: string;
  pics: string[];
  /** Unix time in seconds. */
  record_time: number;
  /** End of the review, and its result. */
  due: number;
  /**
   * A reason marks the verdict as a rejection, whatever the amount.
   */
  verdict: { total_award: number; review_reason?: string };
  isReviewed?: boolean;
}

/** Keyed by account, sorted from newest to oldest. */
const submissions = jsonStore<Submission[]>('experience-submissions');

export const nameOf = ({ task_type }: Submission) => NAMES[task_type]!;

export function statusOf({ isReviewed, verdict }: Submission): number {
  if (!isReviewed) return Review.Pending;
  return verdict.review_reason ? Review.Rejected : Review.Passed;
}

export const submissionsOf = ({ user_code }: Account) => submissions.records[user_code] ?? [];

/** Finishes reviews on the first request after their time, so that no timer is needed. */
export function finishReviews(account: Account): void {
  for (const submission of submissionsOf(account)) {
    if (submission.isReviewed || submission.due > now()) continue;
    const { total_award: amount, review_reason: remark } = submission.verdict;
    // Marked and saved before the booking, so that a later call skips it and doesn't book the
    // amount twice.
    submission.isReviewed = true;
    submissions.save();
    // An amount of 0 leaves no ledger entry, while a penalty such as -20 is booked.
    if (amount) book(account, { title: nameOf(submission), amount, remark }, submission.due);
  }
}

export function addSubmission(account: Account, fields: Omit<Submission, 'orderid'>): void {
  const earlier = submissionsOf(account);
  // The running number keeps ids apart within the same second: the third submission, made at
  // 1700000000, becomes 17000000000003.
  const orderid = `${fields.record_time}${String(earlier.length + 1).padStart(4, '0')}`;
  // New ones go in front without sorting, so callers must add them in order of time.
  submissions.records[account.user_code] = [{ ...fields, orderid }, ...earlier];
  submissions.save();
}

/** Returns the number of today's submissions in that state. */
export const countToday = (account: Account | undefined, status: number): number =>
  account ? ofToday(account).filter((submission) => statusOf(submission) === status).length : 0;

/**
 * The day of the submission counts, not that of the review, in the server's time zone.
 */
const ofToday = (account: Account) =>
  submissionsOf(account).filter(({ record_time }) => dayjs().isSame(record_time * 1000, 'day'));

export function experienceInfo(account: Account, taskType: unknown) {
  if (!Object.hasOwn(NAMES, String(taskType))) throw new ApiError(404, '任务不存在或已下线');
  // Finds the latest one, so a new attempt hides an earlier rejection.
  const last = ofToday(account).find(({ task_type }) => task_type === taskType);
  return {
    status: last ? statusOf(last) : Review.NotSubmitted,
    extra_data: {
      scene_experience: `scene_${taskType}`,
      experience_example_1: picture('screenshot', { text: '广告画面', note: '立即下载' }),
      experience_example_2: picture('screenshot', { text: '应用首页', note: '已登录' }),
    },
  };
}

/** The pictures aren't checked. The review ends as selected for the account's next task. */
export async function submitExperience(account: Account, params: Params): Promise<void> {
  const { task_type, pics } = params;
  // This has to stay ahead of the check below. The check and the storing then run without a wait
  // between them, so only one of several simultaneous requests for a task passes.
  const end = await resolveTaskEnd(account, {}, params);
  const { status } = experienceInfo(account, task_type);
  if (status === Review.Pending || status === Review.Passed) {
    throw new ApiError(400, '今天已经提交过这个任务了');
  }
  if (!Array.isArray(pics) || pics.length !== 2) throw new ApiError(400, '请上传两张截图');
  addSubmission(account, {
    task_type: String(task_type),
    pics: pics.map(String),
    record_time: now(),
    due: now() + (REVIEW_SECONDS[end] ?? 8),
    verdict:
      end === 'fail'
        ? { total_award: 0, review_reason: '体验截图与广告里的应用不一致，请重新截图后提交' }
        : { total_award: EXPERIENCE_AWARD },
  });
}
