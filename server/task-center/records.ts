/*
 * Lists an account's credit entries and submissions in pages, and shows one of them in detail. A
 * detail is searched only among the account's own records. Reviews aren't finished here, so a
 * submission appears in the state it was given before. Both detail functions return nothing for an
 * unknown id, which `recordDetail` turns into a 404.
 */
import dayjs from 'dayjs';
import type { Account } from '../host/accounts.ts';
import { ledgerOf } from '../host/credits.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { nameOf, Review, type Submission, statusOf, submissionsOf } from './experience.ts';

const iconOf = (text: string) => picture('taskIcon', { text });
const timeOf = (seconds: number) => dayjs.unix(seconds).format('YYYY-MM-DD HH:mm:ss');
/**
 * Negative amounts bring their own minus sign, and 0 gets no sign.
 */
const signed = (amount: number) => (amount > 0 ? `+${amount}` : `${amount}`);

export function creditsPage(account: Account, params: Params) {
  const { list, cursor } = pageOf(ledgerOf(account), params.cursor, 20);
  return {
    record_list: list.map((entry) => ({ ...entry, icon_url: iconOf(entry.title) })),
    cursor,
  };
}

/**
 * The spread has to come last: it replaces the award of 0 once the review is finished. Until then
 * it adds nothing, which keeps the verdict, although already stored, out of the answer.
 */
const recordOf = (submission: Submission) => ({
  orderid: submission.orderid,
  adv_name: nameOf(submission),
  task_icon: iconOf(nameOf(submission)),
  status: statusOf(submission),
  record_time: submission.record_time,
  total_award: 0,
  ...(submission.isReviewed && { ...submission.verdict, review_time: submission.due }),
});

export function submissionsPage(account: Account, params: Params) {
  const { list, cursor } = pageOf(submissionsOf(account), params.cursor);
  return { record_list: list.map(recordOf), cursor };
}

function creditsDetail(account: Account, orderId: unknown) {
  const entry = ledgerOf(account).find(({ id }) => id === orderId);
  if (!entry) return;
  const { id, title, amount, remark, create_time } = entry;
  return {
    icon_url: iconOf(title),
    title,
    amount_text: signed(amount),
    status_text: amount < 0 ? '已扣除' : '已到账',
    item_list: [{ 时间: timeOf(create_time), 订单号: id, ...(remark && { 原因: remark }) }],
  };
}

function submissionDetail(account: Account, extraId: unknown) {
  const submission = submissionsOf(account).find(({ orderid }) => orderid === extraId);
  // A pending submission counts as not found, so its verdict doesn't show early.
  if (!submission?.isReviewed) return;
  const { total_award, review_reason } = submission.verdict;
  return {
    icon_url: iconOf(nameOf(submission)),
    title: nameOf(submission),
    amount_text: signed(total_award),
    status_text: statusOf(submission) === Review.Passed ? '审核通过' : '审核失败',
    item_list: [
      { 提交时间: timeOf(submission.record_time), 审核时间: timeOf(submission.due) },
      { 订单号: submission.orderid, ...(review_reason && { 驳回原因: review_reason }) },
      { 提交截图: submission.pics },
    ],
  };
}

/**
 * If both ids are given, `order_id` wins and the other isn't tried.
 */
export function recordDetail(account: Account, { order_id, extra_id }: Params) {
  const detail = order_id ? creditsDetail(account, order_id) : submissionDetail(account, extra_id);
  if (!detail) throw new ApiError(404, '记录不存在');
  return detail;
}
