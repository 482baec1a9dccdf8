/*
 * Checks the timing of DownloadSearch with fake timers: typing reaches the shared controller after
 * a pause of 300 ms, and cancelling discards a search that is still waiting.
 */
import { act, cleanup, fireEvent, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DownloadController } from './DownloadController';
import { DownloadSearch } from './DownloadSearch';

afterEach(cleanup);

// Has to come before rendering, so that the timers of the component are the fake ones.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('searches after a pause in typing, and not after closing', () => {
  const controller = DownloadController.shared();
  const onClose = vi.fn();
  const { getByPlaceholderText, getByText } = render(<DownloadSearch onClose={onClose} />);
  const type = (value: string) =>
    fireEvent.change(getByPlaceholderText('请输入关键词查找'), { target: { value } });
  type('小');
  act(() => vi.advanceTimersByTime(299));
  type('小狗 ');
  // 598 ms have passed since the first input but only 299 since the second, which restarted the
  // wait.
  act(() => vi.advanceTimersByTime(299));
  expect(controller.searchText).toBe('');
  // Completes the 300 ms. The text arrives as typed, including the space at its end.
  act(() => vi.advanceTimersByTime(1));
  expect(controller.searchText).toBe('小狗 ');
  type('小猫');
  fireEvent.click(getByText('取消'));
  // Long enough for the search for '小猫' to run if cancelling had left its timer alive.
  act(() => vi.advanceTimersByTime(1000));
  expect([controller.searchText, onClose.mock.calls.length]).toEqual(['', 1]);
});
