import { setTimeout as wait } from 'node:timers/promises';
import { forgetToken } from './accounts.ts';
import { tooFewCredits } from './credits.ts';
import { type Params, Refusal } from './routes.ts';

/**
 * How an extraction or a task ends. The address itself tells it, so that every end can be provoked by whoever uses
 * the app: https://…/fail/… fails, https://…/ok/… and all others succeed.
 */
const outcomes = {
  ok: () => {},
  /** Takes its time; its media comes slowly too. */
  slow: () => wait(5000),
  /** Is answered, but without a result. */
  fail: () => {},
  /** Fails, and offers to look for media in the page itself. */
  sniff: () => {},
  /** Succeeds, but its media is no longer there. */
  gone: () => {},
  /** Succeeds on the second line only. */
  line: () => {},
  /** These succeed, and their answer brings a dialog or a banner along. */
  dialog: () => {},
  poster: () => {},
  award: () => {},
  ticket: () => {},
  push: () => {},
  credits: () => {
    throw tooFewCredits();
  },
  quota: () => {
    throw new Refusal(201, '今日免费次数已用完，请明天再来');
  },
  error: () => {
    throw new Refusal(500, '服务器开小差了，请稍后再试');
  },
  /** The login has been ended elsewhere: its token is of no more use. */
  login: (params: Params) => {
    forgetToken(params);
    throw new Refusal(100, '账号已在其他设备登录，请重新登录');
  },
  /** Never answered in time. */
  lost: () => wait(60_000),
} satisfies Record<string, (params: Params) => unknown>;

export type Outcome = keyof typeof outcomes;

export function outcomeOf(address: string): Outcome {
  const words = address.split(/[/?#]/);
  return words.find((word): word is Outcome => Object.hasOwn(outcomes, word)) ?? 'ok';
}

/** Waits or refuses as the address demands, and tells the outcome to whoever goes on. */
export async function meetOutcome(address: string, params: Params): Promise<Outcome> {
  const outcome = outcomeOf(address);
  await outcomes[outcome](params);
  return outcome;
}
