/*
 * Runs the batch and check stores and the text helpers through whole user journeys, with requests,
 * navigation, clipboard and the loading modal replaced by mocks. Before each test the default
 * reply is a successful detection, and tests swap entries of `answers` midway to change what the
 * next request gets. Toasts land in an array and are compared like any other output. Stored works
 * are not cleared between tests, so those that compare the entire list call `clearStorage` first.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { copy } from '@/services/clipboard';
import { readWorks } from '@/services/keptWork';
import { navigate } from '@/services/navigation';
import { drawOverlaysWith } from '@/services/overlays';
import { request } from '@/services/request';
import { clearStorage } from '@/services/storage';
import { noteExpiry, stashPersonalData } from '@/services/user/personalData';
import { BatchStore } from './batch/BatchStore';
import { CheckStore, type Report } from './check/CheckStore';
import { relocate, segmentsOf } from './findings';

// Replaces the inner module, yet the `request` imported above is this very mock, which
// `beforeEach` relies on.
vi.mock('@/services/request/request', () => ({ request: vi.fn() }));
vi.mock('@/services/navigation', () => ({ navigate: vi.fn() }));
vi.mock('@/services/clipboard', () => ({ copy: vi.fn() }));
vi.mock('./check/LoadingModal', () => ({ showLoadingModal: () => ({ hide() {} }) }));

/**
 * 好 is also part of 最好, so each text with 最好 has overlapping findings. Neither entry has a
 * position, which `relocate` or `locate` must add before text can be marked. The replacement `$&`
 * would insert the matched word if it were read as a pattern, so it proves that replacements are
 * inserted literally.
 */
const positions = [
  { word: '好', type: 2, replacements: { part_pinyin: '$&', pinyin: 'hao' } },
  { word: '最好', type: 1, replacements: { part_pinyin: 'zui好', tongyin: '醉好' } },
];
/** As the server finds them in a text, each once. */
const locate = (text: string) =>
  positions.flatMap((found) => {
    const start = text.indexOf(found.word);
    // `flatMap` drops the empty array, so a word that does not occur leaves no finding.
    return start < 0 ? [] : { ...found, start, end: start + found.word.length };
  });
/**
 * Starts with the findings at hand, unlike a store that gets a text alone and has to ask for them.
 */
const batchOf = (text: string) =>
  new BatchStore({ text, initialDetectResult: { highlight_positions: positions } });

let toasts: string[];
/**
 * Replies by the last segment of the request path: `detect` answers any path that ends in
 * `/detect`.
 */
let answers: Record<string, object>;
beforeEach(() => {
  // Forgets recorded calls, so `copy` and `navigate` show those of the current test alone.
  vi.clearAllMocks();
  [toasts, answers] = [[], { detect: { highlight_positions: positions } }];
  drawOverlaysWith({ showToast: (text) => toasts.push(text) });
  // Looks the reply up at the time of the call, so a later change to `answers` takes effect. A
  // path without an entry rejects, which makes `answers = {}` an offline phone.
  vi.mocked(request).mockImplementation(
    async ({ api }) => answers[api.split('/').at(-1)!] ?? Promise.reject(new Error('offline')),
  );
});

// 好 is found at 1 and 2, 最好 at 0 to 2. The longer span claims its characters first, so the 好 at 1
// is dropped and the one at 2 stays.
it('marks the longer of two overlapping words, and shows every character once', () => {
  expect(segmentsOf('最好好吧', relocate('最好好吧', positions))).toEqual([
    { text: '最好', mark: 'forbidden' },
    { text: '好', mark: 'sensitive' },
    { text: '吧' },
  ]);
});

// In the first row 最好 becomes zui好, whose 好 must not be replaced again. No word has an emoji form,
// so that text stays as it is. For `ai` the synonym request has no reply, and the fallback takes
// `tongyin` for one word and `pinyin` for the other, although both also offer `part_pinyin`.
it.each([
  [{ form: 'part_pinyin' }, 'zui好，$&', '一键替换完成'],
  [{ form: 'part_pinyin', scope: 'forbidden' }, 'zui好，好', '一键替换完成'],
  [{ form: 'emoji' }, '最好，好', '没有发生替换'],
  [{ form: 'ai' }, '醉好，hao', 'AI 智能替换加载失败，将使用默认推荐'],
] as const)('replaces with %o', async (choices, text, toast) => {
  const store = batchOf('最好，好');
  store.choose(choices);
  await store.handleQuickReplace();
  expect([store.editor.text, toasts]).toEqual([text, [toast]]);
});

it('keeps text typed while synonyms are loading, as a separate undo step', async () => {
  answers['synonyms-batch'] = { list: [{ word: '最好', synonym: '出色' }] };
  const store = batchOf('最好');
  // Not awaited, so that the typing below happens before the synonyms are applied.
  const replacing = store.handleQuickReplace();
  store.editor.type('最好吃');
  await replacing;
  const texts = [];
  // Collects the text before each undo, newest first; the starting text is added after the loop,
  // when nothing is left to undo.
  for (; store.editor.canUndo; store.editor.handleUndo()) texts.push(store.editor.text);
  expect([...texts, store.editor.text]).toEqual(['出色吃', '最好吃', '最好']);
});

it('retries the detection and synonyms after a failed request', async () => {
  const { detect } = answers;
  answers = {};
  // Without an initial result the replacement depends on a detection, which fails here.
  const store = new BatchStore({ text: '最好' });
  store.choose({ form: 'tongyin' });
  await store.handleQuickReplace();
  store.recommend('最好');
  // `recommend` is not awaited, so its outcome is polled.
  await expect.poll(() => store.synonyms.get('最好')).toBe('failed');
  expect(toasts).toEqual(['检测失败，请重试']);

  // The same store goes on, so neither failure may be remembered as a final answer.
  answers = { detect: detect!, synonyms: { list: ['出色'] } };
  await store.handleQuickReplace();
  store.recommend('最好');
  await expect.poll(() => store.synonyms.get('最好')).toEqual(['出色']);
  expect(store.editor.text).toBe('醉好');
});

it('copies the text of an AI fix, and continues with text typed afterwards', async () => {
  const store = new CheckStore('最好');
  await store.handleDetect();
  // A reply without a corrected text counts as a failure, even though the request itself
  // succeeded.
  answers['ai-fix'] = {};
  await store.handleAIModify();
  expect(toasts).toEqual(['AI 修复失败，请稍后重试']);

  answers['ai-fix'] = { fixed_text: '很好' };
  await store.handleAIModify();
  // Copying goes by the corrected text, whatever stands in the input, even when that is empty.
  for (const input of ['最好', '改', '']) {
    store.work.change({ input });
    store.handleCopy();
  }
  expect(vi.mocked(copy).mock.calls.map(([text]) => text)).toEqual(['很好', '很好', '很好']);
  expect(new CheckStore().report?.text).toBe('很好');

  store.work.change({ input: '还是最好' });
  await store.handleBatchModify();
  // Typed text wins here: the batch screen gets the new input and not the corrected 很好.
  expect(vi.mocked(navigate).mock.lastCall?.[1]).toMatchObject({ text: '还是最好' });
});

it('shows each text with the report on it when the tool is opened again', async () => {
  answers['ai-fix'] = { fixed_text: '很好' };
  const fixed = new CheckStore('最好');
  await fixed.handleDetect();
  // Left running, so that `unload` comes before its reply.
  const fixing = fixed.handleAIModify();
  // The user has left, but paid for the correction.
  fixed.unload();
  await fixing;
  const shown = ({ inputText, report }: CheckStore) => [inputText, report?.text];
  expect(shown(fixed)).toEqual(['最好', '很好']);
  expect(shown(new CheckStore())).toEqual(['最好', '很好']);
  // That text still has the word, so the clean report must not stand below it.
  expect(shown(new CheckStore('最好'))).toEqual(['最好', undefined]);

  // A repeated check gets a work of its own instead of overwriting the paid correction, which is
  // then one step back.
  const reopened = new CheckStore();
  await reopened.handleDetect();
  expect(shown(reopened)).toEqual(['最好', '最好']);
  reopened.work.showEarlier();
  expect(shown(reopened)).toEqual(['最好', '很好']);
});

it('adds a result to the text that it was asked for, once, and keeps a draft that is shown', async () => {
  clearStorage();
  answers['ai-fix'] = { fixed_text: '很好' };
  const store = new CheckStore();
  store.work.change({ input: '草稿' });
  store.work.begin();
  // Mended by hand, so the report on it is of no more use.
  store.work.change({ input: '最好最好' });
  await store.handleDetect();
  store.work.change({ input: '最好' });
  const fixing = store.handleAIModify();
  // Brings the draft into view while the request runs, so the result has to find its own work and
  // not the shown one.
  store.work.showEarlier();
  await fixing;
  // From the draft, the last of two works, this wraps round to the text again. Checking and
  // correcting it once more must not list it twice.
  store.work.showEarlier();
  await store.handleDetect();
  await store.handleAIModify();
  store.work.showEarlier();
  // The draft is in view at this point and must stay in the list beside the text that is taken
  // over.
  store.takeText('批量修改后');
  await store.handleDetect();
  // Replaced as a whole.
  store.work.change({ input: '另一篇' });
  await store.handleDetect();
  const kept = readWorks<Report>('forbidden').map(({ input, result }) => [input, result?.text]);
  expect(kept).toEqual([
    ['另一篇', '另一篇'],
    ['批量修改后', '批量修改后'],
    ['最好', '很好'],
    ['草稿', undefined],
  ]);
});

/** Two of these share nearly all pairs of characters, but hardly any longer phrases. */
const longText = (seed: number) =>
  Array.from({ length: 9000 }, (_, at) =>
    String.fromCodePoint(0x4e00 + Math.floor(Math.abs(Math.sin(at * at * seed)) * 60)),
  ).join('');

// In a `drops` row the second text is a reworked first one, with words, punctuation or order
// changed and at least one 最好 gone. The `keeps` rows share stock phrases or a template but are
// separate texts. The second of them differs in one character, 鱼 and 面, and leaves the flagged
// word untouched.
it.each([
  ['drops', '大家好，今天教你做鱼，味道最好，快收藏', '嗨大家好，今天教你做鱼，味道很好，收藏吧'],
  ['drops', '今天教你做鱼味道最好快收藏', '今天我教你做鱼味道很好收藏吧'],
  ['drops', '今天做鱼。味道最好！快收藏', '快收藏\n味道很好\n今天做鱼'],
  ['drops', 'Try the 最好 fish in town, free today', 'Try the best fish in town: free today!'],
  ['drops', '最好的茶', '很香的茶'],
  ['drops', '最好的茶，最好的水', '最好的茶，甘甜的水'],
  ['drops', `最好${longText(1)}`, `新的开头${longText(1).slice(9, -9)}`],
  ['keeps', '第三天，今天教你做鱼，快收藏', '第四天，今天教你做面，快收藏'],
  ['keeps', '今天教你做鱼，味道最好，快收藏', '今天教你做面，味道最好，快收藏'],
  ['keeps', '大芒果，产地四川，最好现摘现发，坏果包赔', '甜脐橙，产地江西，现摘现发，坏果包赔'],
  ['keeps', '最好的猫粮，关注我，下集讲猫砂盆', '很大的狗窝，关注我，下集讲狗绳子'],
  ['keeps', '🎉🎉', '明天见'],
  ['keeps', `最好${longText(1)}`, longText(2)],
])('%s a checked text when the next one is checked (%#)', async (end, before, now) => {
  clearStorage();
  const store = new CheckStore();
  for (const input of [before, now]) {
    // Each text gets findings located in itself, so the two checks report different words and
    // positions.
    answers = { detect: { highlight_positions: locate(input) } };
    store.work.change({ input });
    await store.handleDetect();
  }
  const kept = readWorks('forbidden').map(({ input }) => input);
  expect(kept).toEqual(end === 'keeps' ? [now, before] : [now]);
});

it('keeps a text whose report arrives while the next one is being checked', async () => {
  clearStorage();
  const store = new CheckStore();
  const check = (input: string) => {
    answers = { detect: { highlight_positions: locate(input) } };
    store.work.change({ input });
    return store.handleDetect();
  };
  await check('早安，今天下雨，记得带伞');
  // `map` starts the second check before the first one has answered.
  await Promise.all(['早安，今天最好带伞', '早安，今天最好带水'].map(check));
  const kept = readWorks('forbidden').map(({ input }) => input);
  // Names one text only; whether the others stay is left open.
  expect(kept).toContain('早安，今天最好带伞');
});

it('keeps a text that reads like another one with its result, or that only a report shows', async () => {
  clearStorage();
  // 最好 followed by this result reads almost like the first text below, which must still count as a
  // separate work.
  answers['ai-fix'] = { fixed_text: '很好\n' };
  const store = new CheckStore();
  store.work.change({ input: '最好\n很好' });
  store.work.begin();
  store.work.change({ input: '最好' });
  await store.handleDetect();
  await store.handleAIModify();
  store.work.begin();
  store.work.change({ input: '只在报告里' });
  await store.handleDetect();
  // From here on 只在报告里 exists in the report alone, so dropping this work would lose it. The other
  // store then checks an equal input, and both entries must remain.
  store.work.change({ input: '另一篇' });
  await new CheckStore('另一篇').handleDetect();
  const kept = readWorks<Report>('forbidden').map(({ input, result }) => [
    input,
    result?.inputText,
  ]);
  expect(kept).toEqual([
    ['另一篇', '另一篇'],
    ['另一篇', '只在报告里'],
    ['最好', '最好'],
    ['最好\n很好', undefined],
  ]);
});

it('leaves no text of an account to the next user if its login expires during a check', async () => {
  clearStorage();
  const store = new CheckStore('账号的文案');
  await store.handleDetect();
  store.work.change({ input: '账号的文案，改过' });
  const checking = store.handleDetect();
  // Comes before the reply, so the result of the running check must not bring the account's text
  // back.
  noteExpiry();
  store.work.change({ input: '别人写的' });
  await checking;
  // Between them, `noteExpiry` and this call must remove what was written before the expiry and
  // leave what was typed after it.
  stashPersonalData('A', { isLogout: false });
  const left = readWorks('forbidden').map(({ input, result }) => [input, result]);
  expect(left).toEqual([['别人写的', undefined]]);
});
