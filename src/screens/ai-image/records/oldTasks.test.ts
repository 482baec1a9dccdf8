/*
 * Checks that incomplete or oddly typed content still gives a usable history row and feedback
 * text, using plain objects without rendering.
 */
import { expect, it } from 'vitest';
import { buildAiImageHistoryFailFeedbackContent } from '../model/failFeedback';
import { rowOf } from './rowOf';

it('shows and repeats a task with a list of ratios and a link that only the server has stored', () => {
  // Each field needs a fallback: the empty ratio is skipped, the number in `other` becomes empty,
  // and the blank link gives way to the parsed one.
  const content = {
    ratio: ['', ' 3:4 ', '1:1'],
    other: 7,
    link_url: ' ',
    link_parse: { link_url: 'L', cover_url: 'C' },
  };
  expect(rowOf({ task_id: 't', content }, 'baokuanfengmian')).toMatchObject({
    title: 'L',
    thumbnail: 'C',
    tags: ['3:4、1:1', ''],
    prefill: { link_url: 'L', source_tab: 0, ratio: '3:4', other: '' },
  });
});

// The 201 characters are one more than the limit. 'constructor' is inherited by plain objects, so
// it shows that only own keys of `KINDS` count.
it.each([
  ['product', undefined, 'AI产品图文历史记录', '未上传产品图'],
  [
    'product',
    { ratio: 1, other: 'x'.repeat(201), image: 'i' },
    'AI产品图文历史记录',
    `画面比例：1；补充说明：${'x'.repeat(200)}…；已上传产品图`,
  ],
  ['yijuhuagaitu', { prompt: ' ', effect_prompt: 'e' }, '一句话改图历史记录', '未上传参考图'],
  [
    'mengqushuiyin',
    { link_parse: { link_url: 'L' } },
    '即梦去水印历史记录',
    '链接：L；通过链接解析素材',
  ],
  ['constructor', { image: 'i' }, 'AI图文历史记录', '（无额外信息）'],
])(
  'summarizes a failed task of kind %s for the feedback form',
  (taskType, content, source, summary) => {
    const task = { task_id: 't', content, result: { error: ' ', message: ' why ' } };
    const lines = buildAiImageHistoryFailFeedbackContent(task, taskType).split('\n');
    expect([lines[1], lines[4], lines[5]]).toEqual([
      `【来源】${source}`,
      '【失败原因】why',
      `【提交信息】${summary}`,
    ]);
  },
);
