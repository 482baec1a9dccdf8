/*
 * Exercises the batch controller together with its real results, record store and session, while
 * the network calls, file parsing, overlays, login check and download store are mocked. The tests
 * share one controller, so the setup before each test resets the account, the records, the limit
 * and the links. Fake timers stand in for the delays, which is why several tests start a batch,
 * move the clock and only then await it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { RequestRejectError } from '@/services/request';
import { Session } from '@/services/user/session';
import { fetchSourceParseBatch, fetchSourceParseMix } from '../../model/api';
import type { SourceItem, SourceParseInfo } from '../../model/parseResult';
import { SourceParseRecordStore } from '../../records/SourceParseRecordStore';
import { SourceParseController } from '../../stores/SourceParseController';
import { parseBulkImportFile } from '../import/parseBulkImportFile';
import { BatchContentController } from './BatchContentController';
import { linkLimitOf } from './linkLimit';

/**
 * Created through `vi.hoisted` because `vi.mock` factories run before the ordinary statements of
 * the module and could not reach a normal constant.
 */
const kit = vi.hoisted(() => ({
  showToast: vi.fn(),
  showLoading: vi.fn(),
  hideLoading: vi.fn(),
  // Answering false means that no dialog has taken over, so `reportEnd` goes on to its own
  // message.
  interceptActivityModals: async () => false,
}));
vi.mock('@/services/overlays', async (original) => ({ ...(await original<object>()), ...kit }));
const showCreditsModal = vi.hoisted(() => vi.fn());
vi.mock('@/services/request', async (original) => ({
  ...(await original<object>()),
  showCreditsModal,
}));
vi.mock('../../model/api');
vi.mock('../import/parseBulkImportFile');
vi.mock('@/services/user', async (original) => ({
  ...(await original<object>()),
  UserStore: { shared: () => ({ checkLogin: () => true }) },
}));
const createTasks = vi.hoisted(() => vi.fn(async () => []));
vi.mock('@/screens/download', async (original) => ({
  ...(await original<object>()),
  DownloadStore: { shared: () => ({ createTasks }) },
}));

const controller = BatchContentController.shared();
const { results } = controller;
const source = SourceParseController.shared();

const tab = (info_type: string, ...source_list: SourceItem[]) => ({
  info_type,
  title: info_type,
  source_list,
});
/**
 * Appends a text tab to every result, which supplies the caption and the titles expected for
 * downloads.
 */
const found = (text: string, ...tabs: ReturnType<typeof tab>[]): SourceParseInfo => ({
  status: true,
  info_list: [...tabs, tab('text', { text })],
});

/** Sets the responses, keyed by link. */
function answerWith(answers: Record<string, unknown>) {
  // A given error is thrown like a failed request. Anything else becomes the `source_info`,
  // including undefined for a link that has no entry.
  const answer = async ({ content }: { content: string }) => {
    const given = answers[content];
    if (given instanceof Error || given instanceof RequestRejectError) throw given;
    return { source_info: given as SourceParseInfo };
  };
  vi.mocked(fetchSourceParseBatch).mockImplementation(answer);
  vi.mocked(fetchSourceParseMix).mockImplementation(answer);
}
/**
 * The links requested since the mock was last cleared, in order and with repeats, so it reveals
 * which links were skipped.
 */
const asked = () => vi.mocked(fetchSourceParseBatch).mock.calls.map(([{ content }]) => content);
const setLimit = (once_parse_limit_count: number) =>
  source.setConfig({
    tab_info_list: [
      { tab_type: 'source_parse_batch', is_open: true, extra: { once_parse_limit_count } },
    ],
    line_node_list: [{ line_node_type: 'auto', line_node_name: '智能' }],
  });

// The limit goes back to 5 because a test may have lowered it. Clearing the links also empties the
// results, through the controller's reaction.
beforeEach(() => {
  vi.clearAllMocks();
  vi.useFakeTimers();
  Session.shared().setUserInfo({ user_code: '1' });
  SourceParseRecordStore.shared().clearAllRecords();
  setLimit(5);
  controller.clearLinks();
});

// Fractions are cut off, 200 is the ceiling, and values that yield no whole link, such as 0.5 or
// "abc", fall back to 20.
test.each([
  ['35', 35],
  ['12.7', 12],
  [500, 200],
  [7.9, 7],
  [0.5, 20],
  ['abc', 20],
  [undefined, 20],
])('the configured limit %j allows %i links', (once_parse_limit_count, limit) => {
  expect(linkLimitOf({ tab_type: '', extra: { once_parse_limit_count } })).toBe(limit);
});

test('continues after failed links, and includes links added while running', async () => {
  answerWith({
    ok: found('一'),
    bad: { ...found('二'), status: false },
    lost: new Error('请求超时'),
    empty: { status: true },
    late: found('五'),
  });
  controller.setLinks(['ok', 'bad', 'lost', 'empty']);
  const run = controller.didParseButtonClicked();
  // The batch is still running here, so the call for "late" only adds the link. The running loop
  // picks it up because it checks the list length on each pass.
  controller.clipboardOkButtonHandler('late');
  expect(controller.isParsingModalVisible).toBe(true);
  await run;
  expect(asked()).toEqual(['ok', 'bad', 'lost', 'empty', 'late']);
  expect(results.sourceList.map(({ status }) => status)).toEqual([true, false, false, false, true]);
  expect(results.sourceList[2]!.info_list![0]).toMatchObject({ source_list: [{ text: 'lost' }] });
  const records = SourceParseRecordStore.shared().recordList.map(
    ({ content, text }) => content + text,
  );
  // The newest record comes first, and links without any result are recorded too, with no text
  // after them.
  expect(records).toEqual(['late五', 'empty', 'lost', 'bad二', 'ok一']);

  // The dialog stays for a full second after the last link: still open at 999 ms, closed at 1000
  // ms.
  await vi.advanceTimersByTimeAsync(999);
  expect(controller.isParsingModalVisible).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(controller.isParsingModalVisible).toBe(false);
  // The list holds 5 of 5 links by now, so the handler shows the limit and starts no extraction.
  controller.clipboardOkButtonHandler('no room');
  expect(kit.showToast).toHaveBeenCalledExactlyOnceWith('一次最多支持5个\n链接批量提取');
  expect(asked()).toHaveLength(5);
});

test.each<[string, SourceParseInfo | undefined]>([
  ['a homepage', { status: true, info_list: [], profile: { source_type: 'profile', list: [] } }],
  ['tabs without media', { status: true, info_list: [tab('video'), tab('text')] }],
  ['a failure without a reason', { status: false, info_list: [] }],
  ['no answer', undefined],
])('%s counts as a failed link, and shows its URL', async (_, link) => {
  answerWith({ link });
  controller.setLinks(['link']);
  await controller.didParseButtonClicked();
  expect(results.sourceList).toMatchObject([
    { status: false, info_list: [{ source_list: [{ text: 'link' }] }] },
  ]);
});

const refusal = (code: number, msg = '') =>
  new RequestRejectError(code, code === 305, { code, msg, data: null });
const lost = new Error('请求超时');

// The third value is the number of rows left behind. A refusal of "b" leaves only the row of "a",
// while three lost requests leave four rows, since each lost link gets a failed row before the
// batch gives up.
test.each<[string, Record<string, unknown>, number, string[]]>([
  ['missing credits', { b: refusal(101, '积分用完了') }, 1, ['积分用完了']],
  ['a used-up quota', { b: refusal(201, '明天再来') }, 1, ['明天再来']],
  ['an account to be deleted, which has its own dialog', { b: refusal(305) }, 1, []],
  ['a lost connection', { b: lost, c: lost, d: lost }, 4, ['网络异常，请重试']],
])(
  '%s ends a batch with one message, and the next goes on from there',
  async (_, ends, rows, told) => {
    const all = ['a', 'b', 'c', 'd', 'e'];
    const answers = Object.fromEntries(all.map((link) => [link, found(link)]));
    answerWith({ ...answers, ...ends });
    controller.setLinks(all);
    const run = controller.didParseButtonClicked();
    await vi.advanceTimersByTimeAsync(0);
    expect(controller.isParsingModalVisible).toBe(false);
    // `reportEnd` waits for interactions before it tells anything, so the clock has to move before
    // the run is awaited.
    await vi.advanceTimersByTimeAsync(400);
    await run;
    expect(results.rows).toHaveLength(rows);
    expect(
      [...showCreditsModal.mock.calls, ...kit.showToast.mock.calls].map(([text]) => text),
    ).toEqual(told);

    answerWith(answers);
    vi.mocked(fetchSourceParseBatch).mockClear();
    // Removing the answered link leaves four to ask. "b", "c" and "d" are asked again even if they
    // have failed rows, because those rows came without a response.
    controller.removeLink(0);
    await controller.didParseButtonClicked();
    expect(asked()).toEqual(['b', 'c', 'd', 'e']);
    expect(results.sourceList).toEqual(['b', 'c', 'd', 'e'].map((link) => found(link)));
    await controller.didParseButtonClicked();
    // By now every link has an answer, so this run starts anew and asks all four again: 4 + 4 = 8.
    expect(asked()).toHaveLength(8);
  },
);

// "c" is refused, so the kept batch has three links but only two results.
test('the next start of the app goes on with the batch, and only for its account', async () => {
  const answers = { a: found('一'), b: found('二'), c: found('三') };
  answerWith({ ...answers, c: refusal(101) });
  controller.setLinks(['a', 'b', 'c']);
  const run = controller.didParseButtonClicked();
  await vi.advanceTimersByTimeAsync(400);
  await run;

  // A second instance stands for the restarted app, as its constructor reads the kept batch again.
  const restarted = new BatchContentController();
  const shown = () => [restarted.links, restarted.results.sourceList];
  expect(shown()).toEqual([
    ['a', 'b', 'c'],
    [answers.a, answers.b],
  ]);
  await Session.shared().expire();
  Session.shared().setUserInfo({ user_code: '2' });
  expect(shown()).toEqual([[], []]);
  await Session.shared().logout();
  // These links are entered while nobody is logged in. After the login they join the kept ones
  // without repeating "b", which gives a, b, c, d; only "c" and "d" still need a request.
  restarted.setLinks(['b', 'd']);
  Session.shared().setUserInfo({ user_code: '1' });
  answerWith({ ...answers, d: found('四') });
  vi.mocked(fetchSourceParseBatch).mockClear();
  await restarted.didParseButtonClicked();
  expect(restarted.links).toEqual(['a', 'b', 'c', 'd']);
  expect(asked()).toEqual(['c', 'd']);
});

test('each result stays with its link when the list changes', async () => {
  answerWith({ a: found('一'), b: new Error(), 'b?': found('二') });
  controller.setLinks(['a', 'b']);
  await controller.didParseButtonClicked();
  // The row refers to the same link object, so it shows the edited text as well.
  controller.updateLink(1, 'b?');
  controller.removeLink(0);
  // Removing a link leaves its row in place until the next batch, so the row of "b?" is still at
  // index 1 although the link list has only one entry.
  await controller.didRedoButtonClicked(1);
  expect(results.rows.map(({ link, info }) => [link.text, info.status])).toEqual([
    ['a', true],
    ['b?', true],
  ]);
  // Emptying the link list is what clears the remaining rows.
  controller.removeLink(0);
  expect(results.rows).toEqual([]);
});

// One lost request is below the number that ends a batch, so the first run shows no toast and the
// single expected one comes from the retry.
test('shows an error if retrying a link fails without a network', async () => {
  answerWith({ a: new Error('Network request failed') });
  controller.setLinks(['a']);
  await controller.didParseButtonClicked();
  await controller.didRedoButtonClicked(0);
  expect(kit.showToast).toHaveBeenCalledExactlyOnceWith('网络异常，请重试', expect.anything());
});

test('appends imported links up to the limit, and tells if some did not fit', async () => {
  controller.setLinks(['a', 'b']);
  for (const links of [
    ['b', 'c'],
    ['b', 'd', 'e', 'f'],
  ]) {
    vi.mocked(parseBulkImportFile).mockResolvedValue(links);
    await controller.importLinksFromFile('links.txt');
  }
  // The first toast counts both links of the file, although "b" was already listed. In the second
  // import "f" would be the sixth link, so the limit is shown instead.
  const toasts = kit.showToast.mock.calls.map(([text]) => text);
  expect(toasts).toEqual(['已导入 2 条链接', '一次最多支持5个\n链接批量提取']);
  expect(controller.links).toEqual(['a', 'b', 'c', 'd', 'e']);
  // A lowered limit shortens the list at once and keeps the links at the front.
  setLimit(3);
  expect(controller.links).toEqual(['a', 'b', 'c']);
});

// Covers one result of each kind: several videos, a silent video with separate audio, an album
// with a picture that lacks an address, audio alone and text alone.
test('saves all results of a batch, each video in its selected quality', async () => {
  const headers = { Referer: 'https://a.example' };
  const qualities = [
    { quality: '1080P', video_url: 'best', is_silence: true },
    { quality: '480P', video_url: 'small', format: 'webm' },
  ];
  const image = (image_url?: string) => ({ image_url });
  answerWith({
    clips: found(
      '片',
      tab('video', { video_url: 'v1', video_fps_list: qualities }, { video_url: 'v2' }),
    ),
    silent: found(
      '静',
      tab('video', { video_fps_list: qualities }),
      tab('audio', { audio_url: 's' }),
    ),
    album: found('', tab('image', image('i0'), image('i1'), image())),
    sound: found('声', tab('audio', { audio_url: 'a', headers })),
    text: found('字'),
  });
  controller.setLinks(['clips', 'silent', 'album', 'sound', 'text']);
  await controller.didParseButtonClicked();
  // Only row 0 switches to the second quality. The silent video has the same list but keeps the
  // first, which shows that the choice belongs to a row.
  results.setBatchVideoFpsIndexForRow(0, 1);

  // Clears the results right after the save starts, so the download options must not depend on the
  // list still being there when the delay has passed.
  const saved = async (save: () => void) => {
    createTasks.mockClear();
    save();
    results.clearSourceList();
    await vi.advanceTimersByTimeAsync(700);
    const [options = []] = createTasks.mock.calls[0] as unknown as [Record<string, unknown>[]];
    return options;
  };
  const { rows } = results;
  const options = await saved(() => results.didDownloadAllMaterialsButtonClicked({ x: 1, y: 1 }));
  expect(options.map(({ title, uri, saveFormat }) => [title, uri, saveFormat])).toEqual([
    ['片_1', 'small', 'webm'],
    ['片_2', 'v2', undefined],
    ['静', 'best', 'mp4'],
    ['图集下载_0', 'i0', undefined],
    ['图集下载_1', 'i1', undefined],
    ['声', 'a', undefined],
  ]);
  // The silent video gets its sound attached for merging, and no separate task is made for that
  // audio.
  expect(options[2]).toMatchObject({ needMergedAudioUri: 's' });
  expect(options[5]).toMatchObject({ headers });

  createTasks.mockClear();
  // The last row has only text, so no download is created and the toast says that nothing can be
  // saved.
  results.didDownloadPosterButtonClicked({ x: 1, y: 1 }, [rows[4]!.info]);
  await vi.advanceTimersByTimeAsync(700);
  expect(createTasks).not.toHaveBeenCalled();
  expect(kit.showToast).toHaveBeenLastCalledWith('选中项无可保存的素材', { type: 'error' });
});
