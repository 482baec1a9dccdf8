/*
 * Renders the image, audio and video tabs with their real selection logic and checks what reaches
 * the outside: copied text, toasts, navigation and download tasks. Those exits are replaced by
 * fakes that record into one shared object, which is reset before each test. The tests act through
 * roles and labels as a user would, under fake timers, so delayed saving has to be advanced by
 * hand.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { DownloadTaskOptions } from '@/screens/download';
import { getRecentClipboardUrlList } from '@/services/storage';
import type { SourceInfoItem, SourceItem } from '../model/parseResult';
import { runPendingLeave, whileSheetShows } from '../stores/leavePreview';
import { SourceContentAudio } from './audio/SourceContentAudio';
import { SourceContentImage } from './image/SourceContentImage';
import { SourceContentVideo } from './video/SourceContentVideo';

/**
 * Vitest moves `vi.mock` calls above the imports, so whatever their factories use has to be
 * hoisted as well.
 */
const kit = vi.hoisted(() => ({
  copy: vi.fn(),
  showToast: vi.fn(),
  navigate: vi.fn(),
  tasks: [] as string[],
  isAllowed: true,
}));
vi.mock('@/services/clipboard', () => ({ copy: kit.copy }));
// The real module is spread first, so that everything but `navigate` keeps working.
vi.mock('@/services/navigation', async (original) => ({
  ...(await original<object>()),
  navigate: kit.navigate,
}));
vi.mock('@/services/overlays', async (original) => ({
  ...(await original<object>()),
  showToast: kit.showToast,
}));
// Without a layout, the cells would have no size and not be rendered.
vi.mock('./components/cellSize', async (original) => ({
  ...(await original<object>()),
  gridCell: () => ({ width: 1, height: 1 }),
}));
vi.mock('@/screens/download', async (original) => ({
  ...(await original<object>()),
  DownloadStore: {
    // Each call returns a new object, so the record of tasks has to live in `kit`.
    shared: () => ({
      async createTasks(list: DownloadTaskOptions[], addedText?: string) {
        // A refusal yields undefined before any toast or task, which the caller must not take for
        // success.
        if (!kit.isAllowed) return undefined;
        if (addedText) kit.showToast(addedText);
        kit.tasks.push(...list.map(({ title, uri }) => `${title} ${uri}`));
        return list;
      },
    }),
  },
}));

const tab = (info_type: string, source_list: SourceItem[]): SourceInfoItem => ({
  info_type,
  title: '',
  source_list,
});
/**
 * The async `act` lets promises started by the click settle before the test goes on.
 */
const press = (name: string | RegExp, role = 'button') =>
  act(async () => void fireEvent.click(screen.getByRole(role, { name })));
/**
 * Places count from 1, as in the labels, while the numbers in task titles count from 0.
 */
const tick = (place: number) => press(`选择第${place}项`, 'checkbox');
const toasts = () => kit.showToast.mock.calls.map(([text]) => text);

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  // `clearAllMocks` resets only the mock functions; the plain fields need this.
  Object.assign(kit, { tasks: [], isAllowed: true });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const images = tab(
  'image',
  ['a', 'b', 'c'].map((name) => ({ image_url: `https://x.example/${name}.jpg` })),
);

test('copies and saves pictures in the order of their selection', async () => {
  render(<SourceContentImage data={images} sourceTitle="露营" />);
  // All three pictures start selected. The first tick removes a and the second appends it, which
  // gives the order b, c, a.
  await tick(1);
  await tick(1);
  await press('复制');
  const links = ['b', 'c', 'a'].map((name) => `https://x.example/${name}.jpg`);
  expect(kit.copy).toHaveBeenCalledWith(links.join('\n'));
  expect(getRecentClipboardUrlList()).toContain(links.join('\n'));

  await press('保存(3)');
  // The tasks are created 700 ms after the tap: none at 699, all of them one millisecond later.
  await act(() => vi.advanceTimersByTimeAsync(699));
  expect(kit.tasks).toEqual([]);
  await act(() => vi.advanceTimersByTimeAsync(1));
  // Pictures are numbered by their place in the selection, so b is 露营_0 although it is second in
  // the list.
  expect(kit.tasks).toEqual(links.map((link, place) => `露营_${place} ${link}`));

  // With everything selected, this clears the selection, and both actions then answer with a
  // toast.
  await press('全选', 'checkbox');
  await press('保存(0)');
  await press('复制');
  expect(toasts()).toEqual(['请选择要保存的素材', '请选择要复制的素材']);
});

test('opens a picture after the preview sheet has closed', async () => {
  const close = vi.fn();
  // The returned function ends the registration when the test finishes, so that later tests do not
  // find a sheet showing.
  onTestFinished(whileSheetShows(close));
  render(<SourceContentImage data={images} />);
  await act(async () => void fireEvent.click(screen.getByLabelText('查看第2项')));
  expect(close).toHaveBeenCalled();
  expect(kit.navigate).not.toHaveBeenCalled();
  // Stands in for the end of the sheet's closing; until then the navigation is held back.
  runPendingLeave();
  // An empty object matches any source, but the list must still have three entries.
  const shown = { activeIndex: 1, sourceList: [{}, { uri: 'https://x.example/b.jpg' }, {}] };
  expect(kit.navigate.mock.calls).toMatchObject([['SourcePreview', shown]]);
});

test('numbers sounds by their position, and skips those without a URL', async () => {
  const list = [
    { audio_url: 'https://x.example/a.mp3' },
    {},
    { video_url: 'https://x.example/v.mp4' },
  ];
  render(<SourceContentAudio data={tab('audio', list)} hideDownloadAddAnim />);
  // Nothing is selected at first, so this leaves the item without a URL as the sole choice, and
  // neither action has anything to work on.
  await tick(2);
  await press('保存到文件');
  await press('复制链接');
  expect(toasts()).toEqual(['选中项无可保存的素材', '暂无可复制链接']);
  expect(kit.copy).not.toHaveBeenCalled();
  await tick(3);
  await tick(1);
  await press('保存到相册');
  // The order is that of the ticks, but the numbers are positions in the list: the third item
  // keeps 2 and the first keeps 0. The second is still selected and is dropped.
  expect(kit.tasks).toEqual([
    '音频下载_2 https://x.example/v.mp4',
    '音频下载_0 https://x.example/a.mp3',
  ]);
});

test.each([
  [true, ['已添加至下载管理']],
  [false, []],
])('shows that videos are saved only if permitted: %s', async (isAllowed, expected) => {
  kit.isAllowed = isAllowed;
  const list = [{ video_url: 'https://x.example/1' }, { video_url: 'https://x.example/2' }];
  render(<SourceContentVideo data={tab('video', list)} hideDownloadAddAnim />);
  // Both videos are selected from the start, hence the 2.
  await press('保存(2)');
  expect(toasts()).toEqual(expected);
});
