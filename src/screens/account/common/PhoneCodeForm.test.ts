/*
 * Checks how the form cleans a pasted phone number and how it counts the wait of each number, with
 * a stubbed request and a fake clock.
 */
import { expect, it, vi } from 'vitest';

vi.mock('@/services/user', () => ({ userLoginSendVerifyCode: async () => {} }));

import { PhoneCodeForm } from './PhoneCodeForm';

// The last two numbers are still incomplete, so their 86 stays: after it, 861380000510 has only 10
// of 11 digits.
it.each([
  ['138 0000 5101', '13800005101'],
  ['+86 138-0000-5101', '13800005101'],
  ['138000051019', '13800005101'],
  ['１３８００００５１０１', '13800005101'],
  ['861', '861'],
  ['861380000510', '861380000510'],
])('extracts the phone number from %s', (pasted, phone) => {
  const form = new PhoneCodeForm();
  form.setPhone(pasted);
  expect(form.phone).toBe(phone);
});

it('each number has to wait for its next code, but not a corrected one', async () => {
  // Must come before the form is created, which reads the clock at once.
  vi.useFakeTimers();
  const form = new PhoneCodeForm();
  const secondsFor = (phone: string) => {
    form.setPhone(phone);
    return form.secondsToWait;
  };
  form.setPhone('13800005101');
  await form.sendCode();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(secondsFor('13800005102')).toBe(0);
  await form.sendCode();
  // The first wait ends at 60 s and the second at 70 s; now it is 10 s.
  expect([secondsFor('13800005101'), secondsFor('13800005102')]).toEqual([50, 60]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect([secondsFor('13800005101'), secondsFor('13800005102')]).toEqual([0, 0]);
  form.unload();
  vi.useRealTimers();
});
