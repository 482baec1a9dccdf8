import { setTimeout as wait } from 'node:timers/promises';
import { forgetToken } from './accounts.ts';
import { tooFewCredits } from './credits.ts';
import { ApiError, type Params } from './routes.ts';

/**
 * Possible ends of an extraction or a task. They are selected by the URL, so that a user of the app
 * can trigger each of them: https://…/fail/… fails, https://…/ok/… and all others succeed.
 */
const outcomes = {
  ok: () => {},
  /** Takes some time, also for its media. */
  slow: () => wait(5000),
  /** Responds without a result. */
  fail: () => {},
  /** Fails, but offers to search the page for media. */
  sniff: () => {},
  /** Succeeds, but its media no longer exist. */
  gone: () => {},
  /** Only succeeds on the second line. */
  line: () => {},
  /** Succeed, with a dialog or a banner in the response. */
  dialog: () => {},
  poster: () => {},
  award: () => {},
  ticket: () => {},
  push: () => {},
  credits: () => {
    throw tooFewCredits();
  },
  quota: () => {
    throw new ApiError(201, '今日免费次数已用完，请明天再来');
  },
  error: () => {
    throw new ApiError(500, '服务器开小差了，请稍后再试');
  },
  /** The user has logged in elsewhere, so the token is no longer valid. */
  login: (params: Params) => {
    forgetToken(params);
    throw new ApiError(100, '账号已在其他设备登录，请重新登录');
  },
  /** Responds only after the client's time-out. */
  lost: () => wait(60_000),
} satisfies Record<string, (params: Params) => unknown>;

export type Outcome = keyof typeof outcomes;

export function outcomeOf(address: string): Outcome {
  const words = address.split(/[/?#]/);
  return words.find((word): word is Outcome => Object.hasOwn(outcomes, word)) ?? 'ok';
}

/** Waits or throws according to the URL, and otherwise returns the outcome. */
export async function applyOutcome(address: string, params: Params): Promise<Outcome> {
  const outcome = outcomeOf(address);
  await outcomes[outcome](params);
  return outcome;
}
