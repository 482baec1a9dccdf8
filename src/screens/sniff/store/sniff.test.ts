import { expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({ asked: [] as string[], page: '' }));
vi.mock('./SnifferStatic', () => ({
  SnifferStatic: { startLoadNewWeb: ({ url }: { url: string }) => phone.asked.push(url) },
}));
vi.mock('@/platform/browsing', () => ({ readPage: async () => phone.page }));

import { playbackErrorMessage } from '../preview/playbackError';
import { SniffController } from './SniffController';
import { SniffResults } from './SniffResults';

const item = (path: string, media_type: string, size = 1) => ({
  source_url: `https://a.cn/${path}`,
  media_type,
  format: /\.(\w+)/.exec(path)![1]!,
  size,
});

it('hides the segments of a playlist, and duplicate URLs', () => {
  const results = new SniffResults();
  const [playlist, stray] = [item('x/v.m3u8?from=/y/', 'video'), item('y/1.ts', 'video')];
  results.setSourceList([playlist, item('x/hd/1.ts', 'video'), stray, { ...stray, size: 2 }]);
  expect(results.data).toEqual([playlist, stray]);
});

it('keeps hidden items selected, and compares the items instead of their number', () => {
  const results = new SniffResults();
  const [small, large] = [item('1.jpg', 'image'), item('2.jpg', 'image', 5000)];
  results.setSourceList([small, large]);
  results.setMinFileSize(1000);
  results.didSelectAllButtonClicked();
  results.setSourceList([small, large, item('1.mp4', 'video', 9000)]);
  expect([results.currentSourceType, results.isSelectedAll]).toEqual(['video', false]);
  results.setSourceTypeIndex(2);
  results.didSelectAllButtonClicked();
  expect([results.minFileSize, results.selectedSourceList]).toEqual([0, [large]]);
});

it('accepts only HTTP URLs from a page or a route', () => {
  const controller = new SniffController();
  const poster = (posterUrl: string) => ({ videoPoster: { videoSrc: 'v.mp4', posterUrl } });
  const reports = [
    ...['file:///etc/passwd', ['https://a.cn'], 'https://a.cn/v.mp4'].map((interceptUrl) => ({
      interceptUrl,
    })),
    poster('p.jpg'),
    poster('content://media/1'),
    null,
  ];
  for (const data of [...reports.map((report) => JSON.stringify(report)), '{']) {
    controller.onBrowserMessage({ url: 'https://a.cn', data });
  }
  controller.setUrl('javascript:alert(1)');
  expect([phone.asked, controller.url]).toEqual([['https://a.cn/v.mp4'], '']);
  expect([...controller.results.videoPosterMap]).toEqual([
    ['https://a.cn/v.mp4', 'https://a.cn/p.jpg'],
  ]);
});

it('keeps the last twenty URLs without duplicates, with title and icon', async () => {
  const controller = new SniffController();
  phone.page = '<TITLE>海</TITLE><link href="i.png" rel="shortcut icon">';
  const many = Array.from({ length: 21 }, (_, n) => `${n}.cn`);
  for (const text of [...many, ' 5.cn ', 'HTTPS://a.cn', '  ']) {
    controller.setInputUrl(text);
    controller.didSubmitUrl();
  }
  const { history } = controller;
  await expect.poll(() => history.historyList[1]?.title).toBe('海');
  history.loadHistory();
  expect(history.historyList).toHaveLength(20);
  expect(history.historyList.slice(0, 3)).toMatchObject([
    { url: 'HTTPS://a.cn' },
    { url: 'https://5.cn', favicon: 'https://5.cn/i.png' },
    { url: 'https://20.cn' },
  ]);
});

it.each([
  [{ code: 404, domain: 'NSURLErrorDomain' }, '链接已失效'],
  [new Error('Connection Timed Out'), '网络不畅'],
  [{ code: -11800 }, '当前格式'],
  [{ code: -11799 }, '播放失败'],
])('explains the playback error %o', (error, words) => {
  expect(playbackErrorMessage(error)).toContain(words);
});
