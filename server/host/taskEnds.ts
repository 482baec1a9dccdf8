import type { Account } from './accounts.ts';
import { applyOutcome, outcomeOf } from './outcomes.ts';
import type { Params } from './routes.ts';

/** Possible ends of a task, with their labels on the server's page. */
export const taskEnds = {
  ok: '几秒后完成',
  instant: '立即完成',
  slow: '半分钟后完成',
  fail: '失败，退回积分',
  never: '一直处理中',
  lost: '前两次查询断线，然后完成',
  credits: '积分不足',
  quota: '次数已用完',
  error: '服务器拒绝',
  login: '登录已失效',
};

export type TaskEnd = keyof typeof taskEnds;

export const isTaskEnd = (word: string): word is TaskEnd => Object.hasOwn(taskEnds, word);

const refusals: TaskEnd[] = ['credits', 'quota', 'error', 'login'];

/** Keyed by phone number or account number. The key '' applies to the next caller. */
const chosen = new Map<string, TaskEnd>();

/** Uploads have no URL that could select the end, so it is chosen in advance. */
export const chooseNextEnd = (account: string, end: TaskEnd): void => void chosen.set(account, end);

function takeChosen({ user_code, bindings }: Account): TaskEnd | undefined {
  const names = [user_code, ...bindings.map(({ openid }) => openid), ''];
  const name = names.find((known) => chosen.has(known)) ?? '';
  const end = chosen.get(name);
  chosen.delete(name);
  return end;
}

function textsOf(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  return value && typeof value === 'object' ? Object.values(value).flatMap(textsOf) : [];
}

/**
 * Returns the end that was chosen in advance, or else the one named by a word in the input. Throws
 * for an end that rejects the request.
 */
export async function resolveTaskEnd(account: Account, input: object, params: Params) {
  const word = takeChosen(account) ?? outcomeOf(textsOf(input).join('/'));
  const end = isTaskEnd(word) ? word : 'ok';
  if (refusals.includes(end)) await applyOutcome(end, params);
  return end;
}
