/*
 * Checks the settings and results that a writing tool keeps, and the parsing of its response
 * stream. The store test replaces `request`, while the stream test replaces the lower `http`, so
 * the real line splitting and event parsing run.
 */
import { expect, it, vi } from 'vitest';
import { http } from '@/platform/http';
import type { HttpAnswer } from '@/platform/httpTypes';
import { request } from '@/services/request';
import { fetchAIToolStreamWithCallback } from './api';
import { TextToolStore } from './TextToolStore';

vi.mock('@/services/request/request', () => ({ request: vi.fn() }));
vi.mock('@/platform/http', () => ({ http: vi.fn() }));

/**
 * With a lower limit of -10, the default is 0 for a `max` of 10 and -3 for 5.
 */
const slider = (server_key: string, max: number) => ({
  model_id: 'slide_model',
  server_key,
  min: -10,
  max,
});

it('keeps changed settings that a new configuration still allows, and the result after a failure', async () => {
  const store = new TextToolStore('title');
  const load = (module_list: object[]) => {
    vi.mocked(request).mockResolvedValueOnce({ tool_feature_config: { module_list } });
    return store.loadConfig();
  };
  await load([slider('a', 10), slider('b', 10), slider('c', 10)]);
  for (const module of store.modules) store.setParam(module, '8');
  const unknown = { model_id: 'other', server_key: 'd' };
  // Tightens two sliders, turns `c` into a switch and adds a kind that the app does not know.
  await load([
    slider('a', 9),
    slider('b', 5),
    { model_id: 'switch_model', server_key: 'c' },
    unknown,
  ]);
  // 8 still fits below 9 but not below 5, so `b` falls back to its middle. `c` loses its slider
  // value, and `d` is left out.
  expect(store.toolParams).toEqual({ a: '8', b: '-3', c: 'false' });

  store.work.change({ input: '露营' });
  vi.mocked(request)
    .mockResolvedValueOnce({ content: '标题' })
    .mockRejectedValueOnce(new Error('请求超时'))
    .mockResolvedValueOnce({});
  // The first attempt succeeds, the second times out and the third gets an empty reply; the first
  // result has to outlast both.
  for (let attempt = 0; attempt < 3; attempt++) await store.handleGenerate();
  expect(store.answer.content).toBe('标题');
  // A second store has neither loaded nor generated anything itself, yet shows the kept result and
  // setting.
  expect(new TextToolStore('title')).toMatchObject({
    answer: { content: '标题' },
    toolParams: { a: '8' },
  });
});

const piece = '{"code":200,"data":{"content":"甲"}}';

// The first stream cuts an event in two and ends without a line break. In the second, the error
// comes first, so the valid piece after it must not be delivered.
it.each([
  [
    200,
    [
      `data: ${piece.slice(0, 9)}`,
      `${piece.slice(9)}\ndata: [DONE]\n`,
      '{"choices":[{"delta":{"content":"乙"}}]}',
    ],
    ['甲', '乙', 'end'],
  ],
  [200, [`{"code":101,"msg":""}\n${piece}\n`], ['请求失败(code: 101)']],
  [500, ['<html>'], ['网络请求失败']],
])('parses a stream with status %i of %j', async (status, arrivals, expected) => {
  async function* chunks() {
    yield* arrivals;
  }
  vi.mocked(http).mockResolvedValue({ status, chunks } as unknown as HttpAnswer);
  const events: unknown[] = [];
  fetchAIToolStreamWithCallback(
    { content: '露营', item_type: 'title' },
    ({ content }) => events.push(content),
    () => events.push('end'),
    ({ message }) => events.push(message),
  );
  // The call returns a cancel function and no promise, so the events are polled.
  await expect.poll(() => events).toEqual(expected);
});
