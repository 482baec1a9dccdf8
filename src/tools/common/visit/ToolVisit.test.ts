/*
 * Checks when a visit closes its tool, by counting calls of a mocked `goBack`. `leave` only sets a
 * timer, even without a delay, so the tests act first, then run the fake timers and count. The
 * mock is shared, so its calls are cleared before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { goBack } from '@/services/navigation';
import { VIDEO } from './inputKinds';
import { ToolVisit } from './ToolVisit';

vi.mock('@/services/navigation', () => ({ goBack: vi.fn() }));
vi.useFakeTimers();
beforeEach(() => vi.mocked(goBack).mockClear());

test.each<[string, (visit: ToolVisit) => unknown, number]>([
  ['the album is refused', (visit) => visit.openPicker(), 1],
  ['it is refused to a tool that has an input', (visit) => visit.openPicker(false), 0],
  [
    'it is refused and the user goes back himself',
    async (visit) => {
      await visit.openPicker();
      // Only 500 of the 1500 ms have passed, so `close` still finds the timer and clears it.
      vi.advanceTimersByTime(500);
      visit.close();
    },
    0,
  ],
])('goes back at most once when %s', async (_, act, times) => {
  const visit = new ToolVisit(VIDEO, {
    permission: { request: async () => false, leaveAfter: 1500 },
  });
  await act(visit);
  vi.runAllTimers();
  expect(visit.isPicking).toBe(false);
  expect(goBack).toHaveBeenCalledTimes(times);
});

test.each([
  ['without a choice', [true], 1],
  ['after a choice that is still being read', [false, true], 0],
])('closing the album %s: whether the tool closes', async (_, closings, times) => {
  const visit = new ToolVisit(VIDEO);
  await visit.openPicker();
  // In the second case, the first call already resets `isPicking`, so the later `true` no longer
  // makes the tool leave.
  for (const needsInput of closings) visit.closePicker(needsInput);
  vi.runAllTimers();
  expect(visit.isPicking).toBe(false);
  expect(goBack).toHaveBeenCalledTimes(times);
});

test('a tool below another screen closes only when it is on top again', () => {
  const visit = new ToolVisit(VIDEO);
  visit.setFocused(false);
  visit.leave();
  // The timer fires without the focus and only sets `wantsToLeave`. Regaining the focus sets a new
  // timer, which has to be run as well.
  vi.runAllTimers();
  expect(goBack).not.toHaveBeenCalled();
  visit.setFocused(true);
  vi.runAllTimers();
  expect(goBack).toHaveBeenCalledTimes(1);
});
