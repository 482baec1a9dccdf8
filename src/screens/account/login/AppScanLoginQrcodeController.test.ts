/*
 * Runs the QR login controller on fake timers and mocked requests, to check when polling ends and
 * which stage is left. The mocked `poll_interval` of 0 is raised to one second by the controller,
 * so a minute of fake time allows far more polls than a case has answers.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RequestRejectError } from '@/services/request';
import { AppScanLoginQrcodeController } from './AppScanLoginQrcodeController';

const { check, popToTop, announceLogin } = vi.hoisted(() => ({
  check: vi.fn(),
  popToTop: vi.fn(),
  announceLogin: vi.fn(),
}));
vi.mock('@/services/user', () => ({
  createAppLoginQrcode: async () => ({ qrcode: 'code', poll_interval: 0 }),
  checkAppLoginQrcodeStatus: check,
}));
vi.mock('@/services/navigation', () => ({ popToTop }));
vi.mock('./announceLogin', () => ({ announceLogin }));

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

/**
 * One short of the limit of five. In the second case the count therefore goes 4, back to 0 after
 * the success, and then up to 5.
 */
const lost = Array(4).fill(new Error('请求超时'));

it.each([
  ['expires', [0, 1, 3], 'expired', 0],
  ['fails five times in a row', [...lost, 0, ...lost, lost[0]], 'expired', 0],
  ['is of an account that is being deleted', [new RequestRejectError(305)], 'expired', 0],
  ['is confirmed', [...lost, 1, 2], 'scanned', 1],
])('stops polling after a code that %s', async (_, answers, stage, logins) => {
  for (const status of answers) {
    if (typeof status === 'number') check.mockResolvedValueOnce({ status });
    else check.mockRejectedValueOnce(status);
  }
  const login = new AppScanLoginQrcodeController();
  void login.setup();
  await vi.advanceTimersByTimeAsync(60_000);
  // Once the queued answers are used up, `check` returns undefined and polling would go on, so an
  // equal number of calls proves that it stopped at the last answer.
  expect([check.mock.calls.length, login.stage]).toEqual([answers.length, stage]);
  expect([announceLogin.mock.calls.length, popToTop.mock.calls.length]).toEqual([logins, logins]);
});

it('polls once per second until the screen is closed', async () => {
  check.mockResolvedValue({ status: 0 });
  const login = new AppScanLoginQrcodeController();
  void login.setup();
  await vi.advanceTimersByTimeAsync(2500);
  // Polls ran at 1000 and 2000 ms; the one due at 3000 ms finds the controller unloaded.
  login.unload();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(check).toHaveBeenCalledTimes(2);
});
