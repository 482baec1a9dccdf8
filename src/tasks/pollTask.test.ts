/*
 * Runs `pollTask` against a scripted query under fake timers and checks how polling ends and when
 * it asks. `start` turns a string into a series of responses and begins polling at once; the test
 * then advances the clock and inspects `ended` and `askedAt`, the start of each query in seconds.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RequestRejectError } from '@/services/request';
import { Session } from '@/services/user/session';
import { type PollOptions, pollTask } from './pollTask';

// The fake clock also drives `Date.now()`, so the recorded times and the deadline in `pollTask`
// move with the timers.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Only `x` is a plain error without a reject code, which makes it a lost connection for "network".
 * The others are error responses, so "network" gives up on them at once.
 */
const failures: Record<string, unknown> = {
  x: new Error('请求超时'),
  r: new RequestRejectError(500),
  c: new RequestRejectError(101, true),
  l: new RequestRejectError(100),
  p: new RequestRejectError(305),
};

/**
 * Each character is a response: "." is running, "!" is done, others fail. The last one repeats.
 * Each takes 3 s.
 */
function start(answers: string, options: Partial<PollOptions<string>> = {}) {
  const began = Date.now();
  const askedAt: number[] = [];
  async function query() {
    // `askedAt` has not grown yet, so its length is the index of the current query.
    const answer = answers[askedAt.length] ?? answers.at(-1)!;
    askedAt.push((Date.now() - began) / 1000);
    await new Promise((resolve) => setTimeout(resolve, 3000));
    // Changes the login before the error is thrown, so `pollTask` has to report the failure
    // although it would also count as stopped.
    if (answer === 'l') void Session.shared().logout();
    if (failures[answer]) throw failures[answer];
    return answer;
  }
  const isFinal = (answer: string) => answer === '!';
  // With these defaults a query starts every 4 s: 3 s for the response and 1 s of pause.
  const ended = pollTask({ query, isFinal, intervalMs: 1000, retryOn: 'network', ...options });
  return { ended, askedAt };
}

// In "xxxx.xxxx!" the running answer resets the count of failures, so neither group of four
// reaches the limit, whereas the fifth "x" in ".xxxxx!" does. In the deadline case, queries start
// at 0, 4 and 8 s, and the check at 12 s finds the 10 s exceeded. "..!" ends as final although it
// uses up its three queries, because the answer is examined before the limit.
it.each<[string, Partial<PollOptions<string>>, string, number]>([
  ['.x!', { retryOn: 'nothing' }, 'failed', 2],
  ['xxxx.xxxx!', {}, 'final', 10],
  ['.xxxxx!', {}, 'failed', 6],
  ['.r!', {}, 'failed', 2],
  ['xxxxxrr!', { retryOn: 'all' }, 'final', 8],
  ['c!', { retryOn: 'all' }, 'failed', 1],
  ['l!', { retryOn: 'all' }, 'failed', 1],
  ['p!', { retryOn: 'all' }, 'failed', 1],
  ['.x.', { maxQueries: 3 }, 'timeout', 3],
  ['..!', { maxQueries: 3 }, 'final', 3],
  ['x', { retryOn: 'all', deadlineMs: 10_000 }, 'timeout', 3],
])('responses %s with %o end as %s after %i queries', async (answers, options, end, queries) => {
  const { ended, askedAt } = start(answers, options);
  await vi.runAllTimersAsync();
  expect([(await ended).end, askedAt.length]).toEqual([end, queries]);
});

it('waits for each response before the next query', async () => {
  const { askedAt } = start('..!', { firstAfterMs: 5000 });
  await vi.runAllTimersAsync();
  // The first query waits 5 s; each later one follows 3 s of response and 1 s of pause.
  expect(askedAt).toEqual([5, 9, 13]);
});

it.each([
  ['while a final answer is on its way', '!', 1000],
  ['while a refusal is on its way', 'r', 1000],
  ['between two queries', '.!', 3500],
])('stops immediately if aborted %s', async (_, answers, after) => {
  const polling = new AbortController();
  const onAnswer = vi.fn();
  const { ended, askedAt } = start(answers, { signal: polling.signal, onAnswer });
  // After 1 s the first response is still open until 3 s. After 3.5 s it has arrived, and the
  // pause lasts until 4 s.
  await vi.advanceTimersByTimeAsync(after);
  // In the third case the running answer has already been reported; only calls after the abort
  // matter.
  onAnswer.mockClear();
  polling.abort();
  expect(await ended).toEqual({ end: 'stopped' });
  // Lets an open response arrive, which would reveal a late `onAnswer` or another query.
  await vi.runAllTimersAsync();
  expect(askedAt).toHaveLength(1);
  expect(onAnswer).not.toHaveBeenCalled();
});

it('stops when the login changes', async () => {
  const { ended } = start('!');
  // The query is already running, so its final answer still arrives after 3 s and must be dropped.
  Session.shared().take({ token: 'another', isNewLogin: true });
  await vi.runAllTimersAsync();
  expect(await ended).toEqual({ end: 'stopped' });
});
