// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { LedgerEntry } from '../host/credits.ts';
import { people } from '../samples/people.ts';
import { startServer } from '../testing.ts';

let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

/**
 * Requests a code, logs in, and returns a function that adds the token to each call.
 */
async function logIn(phone: string) {
  await server.call('/api/user/phone-sms/send', { phone });
  const { data } = await server.call<{ token_info: { token: string } }>(
    '/api/user/login/phone-sms',
    { info: { phone, auth_data: { code: '1234' } } },
  );
  return <Data>(path: string, params = {}) =>
    server.call<Data>(`/api/task/${path}`, { ...params, token: data.token_info.token });
}

it('pays each reward as often as a day allows, and adds it to the ledger', async () => {
  const call = await logIn(people.regular.phone);
  const activity = { task_id: 'daily-duo' };
  const submission = { task_type: 'experience_video', pics: ['a', 'b'] };
  // The order matters: the first two claims fail because nothing has been done yet, and the same
  // paths pay once after the sign-in, the videos and the banners.
  for (const [path, params, paid] of [
    ['taskwall-clear-gift/active', {}, 0],
    ['time-activity-task/active', activity, 0],
    ['sign/daily/active', {}, 1],
    ['watchvideo/active', {}, 5],
    ['watchbanner/active', {}, 3],
    ['time-activity-task/active', activity, 1],
    ['taskwall-clear-gift/active', {}, 1],
    ['task-experience/active', submission, 1],
  ] as const) {
    // Six calls at once are one more than the highest limit, 5, so each limit is exceeded, and by
    // simultaneous requests.
    const answers = await Promise.all(Array.from({ length: 6 }, () => call(path, params)));
    expect([path, answers.filter(({ code }) => code === 200).length]).toEqual([path, paid]);
  }

  // Asks for a large page, because the sum below only matches the balance if it covers the whole
  // ledger.
  const { data } = await call<{ record_list: LedgerEntry[]; user_info: { credits: number } }>(
    'record/credits/info',
    { cursor: { page_count: 500 } },
  );
  const sum = data.record_list.reduce((total, { amount }) => total + amount, 0);
  expect(sum).toBe(data.user_info.credits);

  const other = await logIn('13800003301');
  // The first gift needs five signed days, which this account doesn't have.
  expect((await other('sign/gift/active', { gift_index: 5 })).code).toBe(400);
  expect((await other('sign/daily/active')).code).toBe(200);
  // The id exists, but in the ledger of the first account.
  expect((await other('record/credits/detail', { order_id: data.record_list[0]!.id })).code).toBe(
    404,
  );
});
