// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { read, utils } from '@e965/xlsx';
import { beforeEach, expect, test, vi } from 'vitest';
import type { SourceInfoItem, SourceItem, SourceParseInfo } from '../../model/parseResult';

/**
 * Hoisted because the mock factories are moved to the top of the module, above ordinary constants.
 */
const showToast = vi.hoisted(() => vi.fn());
const shareFile = vi.hoisted(() => vi.fn());
vi.mock('@/services/overlays', () => ({ showToast }));
// Keeps the rest of the module real and replaces just the sharing.
vi.mock('@/media', async (original) => ({ ...(await original<object>()), shareFile }));
const { exportBatchToExcel, exportProfileToExcel } = await import('./exportToExcel');

const tab = (info_type: string, ...source_list: SourceItem[]): SourceInfoItem => ({
  info_type,
  title: info_type,
  source_list,
});
const result = (...info_list: SourceInfoItem[]): SourceParseInfo => ({ status: true, info_list });

/**
 * Reads the written file back from disk, so the tests check what a spreadsheet program would get.
 * Rows come as arrays with the titles first, and empty cells as empty strings.
 */
function sheetOf(path: string) {
  const { SheetNames, Sheets } = read(readFileSync(path));
  expect(SheetNames).toEqual(['素材数据']);
  return utils.sheet_to_json<(string | number)[]>(Sheets.素材数据!, { header: 1, defval: '' });
}

// The calls are cleared because a later test counts them. Only Date is faked, so that timers used
// while writing the file still run. Month 1 is February, hence 20260203 in the names.
beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers({ now: new Date(2026, 1, 3, 9, 5, 7), toFake: ['Date'] });
});

test('exports the successful results of a batch', async () => {
  // The empty item in the middle must remain visible as a blank line in the cell.
  const album = tab('image', { image_url: 'i1' }, {}, { image_url: 'i3' });
  const clip = tab('video', { video_url: 'v', cover_url: 'c' });
  // Joined, these are 400 × 99 characters plus 399 line breaks, 39,999 in all, which exceeds the
  // 32,767 that Excel allows in a cell.
  const many = tab('image', ...Array.from({ length: 400 }, () => ({ image_url: 'x'.repeat(99) })));
  const { fileName, filePath } = (await exportBatchToExcel([
    result(clip, tab('audio', { video_url: 'a' }), tab('text', { text: '=1+1' })),
    { ...result(clip), status: false },
    result(album),
    result(null as never),
    { status: true },
    result(many),
  ]))!;
  expect(fileName).toBe('批量提取_20260203_090507');
  const rows = sheetOf(filePath);
  // The failed result takes no number, so the album is row 2. The null tab throws when read and is
  // marked, while the result without a list stays blank. The text that looks like a formula comes
  // back as plain text.
  expect(rows.slice(0, 5)).toEqual([
    ['序号', '类型', '文案', '视频链接', '封面链接', '音频链接', '图片链接'],
    [1, 'video', '=1+1', 'v', 'c', 'a', ''],
    [2, 'image', '', '', '', '', 'i1\n\ni3'],
    [3, '解析异常', '', '', '', '', ''],
    [4, '', '', '', '', '', ''],
  ]);
  // Checks that the oversized row is present with all its columns, not what its long cell
  // contains.
  expect(rows[5]).toHaveLength(7);
});

test('exports the works of a homepage with their numbers, and shares the file', async () => {
  // Built from local time, so the expected text is the same in any time zone.
  const create_time = new Date(2025, 11, 31, 8, 30).getTime() / 1000;
  const work = { ...result(tab('text', { text: '字' })), extra: { uid: 'u', create_time: 0 } };
  await exportProfileToExcel([
    { ...work, extra: { uid: 'u', create_time, like_count: 3 } },
    undefined,
    work,
  ]);
  const { title, filePath } = shareFile.mock.calls[0]![0];
  expect(title).toBe('主页提取_20260203_090507');
  // Skips the five columns from caption to pictures. The undefined work has no row but keeps its
  // number, so 3 follows 1.
  expect(sheetOf(filePath).map((row) => [row[0], row[1], ...row.slice(7)])).toEqual([
    ['序号', '类型', '发布时间', '点赞数', '评论数', '分享数'],
    [1, 'text', '2025-12-31 08:30', 3, 0, 0],
    [3, 'text', '', 0, 0, 0],
  ]);
  await exportProfileToExcel([]);
  expect(showToast).toHaveBeenCalledExactlyOnceWith('没有可导出的数据', { type: 'error' });
  // Still the one call from the first export, so the empty export shared nothing.
  expect(shareFile).toHaveBeenCalledOnce();
});
