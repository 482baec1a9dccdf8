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

it('reduces the count once per task, and never below 0', () => {
  const pending = new PendingCount();
  const [first, second] = [pending.begin(), pending.begin()];
  first();
  first();
  expect(pending.count).toBe(1);
  pending.set(0);
  second();
  expect(pending.count).toBe(0);
});

it('uses the latest recount, and keeps the count if that fails', async () => {
  const pending = new PendingCount();
  const [earlier, later] = [recount(pending), recount(pending)];
  await later(2);
  await earlier(5);
  await pending.recount(() => Promise.reject(new Error('请求超时')));
  expect(pending.count).toBe(2);
});

it('starts at 0 after a change of account, and ignores earlier tasks', async () => {
  const pending = new PendingCount();
  const giveBack = pending.begin();
  const answer = recount(pending);
  emitLifecycle('accountChanged');
  pending.begin();
  await answer(7);
  giveBack();
  expect(pending.count).toBe(1);
});
