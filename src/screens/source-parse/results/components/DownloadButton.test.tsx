/*
 * Checks the labels of the save button, its handling of presses, and how it follows a download
 * task. Timers are faked, so the two seconds of the completed state pass at once. The labels come
 * from the rendered button, which covers the label helpers too.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { makeAutoObservable } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DownloadTaskStore } from '@/screens/download';
import { DownloadButton, type DownloadButtonProps } from './DownloadButton';
import { TaskDownloadButton } from './TaskDownloadButton';

const { showToast } = vi.hoisted(() => ({ showToast: vi.fn() }));
// Vitest moves this call above the imports, so `showToast` has to come from `vi.hoisted`. The
// other exports of the module stay real.
vi.mock('@/services/overlays', async (original) => ({
  ...(await original<object>()),
  showToast,
}));

beforeEach(() => void vi.useFakeTimers());
// Unmounts before the real timers return, so effects clear their timers with the same fake clock
// that set them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const label = () => screen.getByRole('button').textContent;

// A blank suffix counts as none, 0.456 is cut to 45%, 1.2 is capped at 100%, and processing at 0
// shows no percentage.
test.each<[string, DownloadButtonProps]>([
  ['保存到相册', { targetLabelSuffix: '  ' }],
  ['保存到文件', { to: '文件' }],
  ['保存(1080P)', { targetLabelSuffix: ' (1080P)' }],
  ['保存中...45%', { status: 'downloading', progress: 0.456 }],
  ['保存中...100%', { status: 'downloading', progress: 1.2 }],
  ['处理中...', { status: 'processing', progress: 0 }],
  ['处理中...7%', { status: 'processing', progress: 0.07 }],
])('shows the label %s', (text, props) => {
  render(<DownloadButton {...props} />);
  expect(label()).toBe(text);
});

test('ignores presses while downloading, and can save again afterwards', () => {
  const onPress = vi.fn();
  const { rerender } = render(<DownloadButton status="downloading" onPress={onPress} />);
  fireEvent.click(screen.getByRole('button'));
  expect(showToast).toHaveBeenCalledWith('任务进度可以在【下载管理】中查看');
  expect(onPress).not.toHaveBeenCalled();

  rerender(<DownloadButton status="completed" onPress={onPress} />);
  expect(label()).toBe('已保存至相册');
  act(() => void vi.advanceTimersByTime(2000));
  expect(label()).toBe('保存到相册');
  fireEvent.click(screen.getByRole('button'));
  expect(onPress).toHaveBeenCalledOnce();
});

test('shows a waiting download as downloading, and offers to save again when it was removed', () => {
  // Observable, so that `remove` makes the button render again.
  const task = makeAutoObservable({
    status: 'pending',
    progress: 0,
    isRemoved: false,
    remove() {
      this.isRemoved = true;
    },
  });
  render(<TaskDownloadButton task={task as unknown as DownloadTaskStore} />);
  expect(label()).toBe('保存中...0%');
  act(() => task.remove());
  expect(label()).toBe('保存到相册');
});
