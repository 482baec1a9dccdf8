// @vitest-environment node
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, afterEach, beforeEach, expect, it, vi } from 'vitest';

/**
 * Tests a task family with real stores in a temporary folder: states by age, refunds, ownership
 * and pages. The folder module reads SERVER_DIR once when it loads, so the variable is set first
 * and the modules are imported dynamically afterwards. The tests share one family, and each logs
 * in with new numbers to get separate accounts.
 */
const folder = mkdtempSync(join(tmpdir(), 'tasks-'));
vi.stubEnv('SERVER_DIR', folder);
const { caller, signIn } = await import('./accounts.ts');
const { ledgerOf } = await import('./credits.ts');
const { chooseNextEnd } = await import('./taskEnds.ts');
const { taskFamily } = await import('./tasks.ts');

/** A second call simulates a restarted server. */
const openFamily = () =>
  taskFamily({
    name: 'echo',
    title: '回声',
    price: 20,
    status: { queued: 0, running: 1, done: 2, failed: 3 },
    input: ({ text, source }) => ({ text, source }),
    work: async ({ text, source }, { fetchSource }) => ({
      echo: source ? await fetchSource(source) : text,
    }),
  });
const tasks = openFamily();

let phones = 13800002000;
function logIn() {
  const phone = String(++phones);
  const { token } = signIn('phone', phone).token_info;
  return { phone, token, account: caller({ token }) };
}
const pass = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);

// Only the date is faked. Timers stay real, so polling and file work still proceed.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());
afterAll(() => rmSync(folder, { recursive: true, force: true }));

it('changes its state with its age, survives a restart, and is only visible to its owner', async () => {
  const { token } = logIn();
  const asked = { token, ...(await tasks.create({ token, text: '你好' })) };
  expect(tasks.get(asked)).toMatchObject({ status: 0, text: '你好' });
  // At an age of 2 s the task is past the queue (1 s) but not yet at its usual duration (3 s).
  pass(2);
  expect(tasks.get(asked).status).toBe(1);
  pass(2);
  // The new family reads the task from disk. Polling is needed because the work runs in real time
  // and its result file may not exist yet.
  await expect.poll(() => openFamily().get(asked)).toMatchObject({ status: 2, echo: '你好' });
  const stranger = { ...asked, token: logIn().token };
  expect(tasks.list(stranger)).toEqual([]);
  await expect(tasks.remove(stranger)).rejects.toMatchObject({ code: 404 });
});

it.each([
  ['a word in its link', { text: 'https://a.cn/fail/1' }, undefined],
  ['the choice of its end', {}, 'fail' as const],
  ['a source that is not of this server', { source: 'file:///etc/passwd' }, 'instant' as const],
])('refunds a failed task only once: %s', async (_, input, end) => {
  const { phone, token, account } = logIn();
  if (end) chooseNextEnd(phone, end);
  const asked = { token, ...(await tasks.create({ token, ...input })) };
  // The price of 20 is gone from the initial 320 credits. Even the instant task is not refunded
  // yet, because only reading a failed task triggers the refund.
  expect(account.credits).toBe(300);
  pass(4);
  expect(tasks.get(asked)).toMatchObject({ status: 3, reason: expect.any(String) });
  // Reads the task again before deleting it, so a refund that did not look for an earlier one
  // would add a second entry.
  await tasks.remove(asked);
  expect(ledgerOf(account).map(({ amount }) => amount)).toEqual([20, -20, 320]);
  expect(account.credits).toBe(320);
});

it('rejects a task if the balance is too low, and returns the others in pages', async () => {
  const { token } = logIn();
  // 16 tasks at 20 credits use up all 320, so the next one is refused.
  for (let text = 1; text <= 16; text++) await tasks.create({ token, text });
  await expect(tasks.create({ token })).rejects.toMatchObject({ code: 101 });
  const first = tasks.history({ token });
  const second = tasks.history({ token, cursor: first.cursor });
  // Pages have 10 records, newest first: 16 to 7, then 6 to 1. The second page would end at 20,
  // beyond the 16 records, so there are no more.
  expect([first.cursor.is_more, second.cursor.is_more]).toEqual([true, false]);
  expect(second.task_list.map(({ text }) => text)).toEqual([6, 5, 4, 3, 2, 1]);
});
