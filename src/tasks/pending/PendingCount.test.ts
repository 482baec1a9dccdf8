import { expect, it } from 'vitest';
import { emitLifecycle } from '@/services/lifecycle';
import { PendingCount } from './PendingCount';

function recount(pending: PendingCount) {
  let answer = (_count: number) => {};
  const done = pending.recount(() => new Promise((resolve) => (answer = resolve)));
  return (count: number) => {
    answer(count);
    return done;
  };
}

it('takes each task back once, and never goes below 0', () => {
  const pending = new PendingCount();
  const [first, second] = [pending.begin(), pending.begin()];
  first();
  first();
  expect(pending.count).toBe(1);
  pending.set(0);
  second();
  expect(pending.count).toBe(0);
});

it('keeps the later of two recounts, and its count when one fails', async () => {
  const pending = new PendingCount();
  const [earlier, later] = [recount(pending), recount(pending)];
  await later(2);
  await earlier(5);
  await pending.recount(() => Promise.reject(new Error('请求超时')));
  expect(pending.count).toBe(2);
});

it('lets nothing of the former account reach the next one', async () => {
  const pending = new PendingCount();
  const giveBack = pending.begin();
  const answer = recount(pending);
  emitLifecycle('accountChanged');
  pending.begin();
  await answer(7);
  giveBack();
  expect(pending.count).toBe(1);
});
