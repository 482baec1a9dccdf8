/*
 * Feeds JSON that breaks off at awkward places to the partial parsers and checks what they
 * recover.
 */
import { expect, it } from 'vitest';
import { parseStreamingGuidePartial, parseStreamingSpeechSummaryPartial } from './partialJson';

const chapter = (chapter_time: string, chapter_name = '') => ({
  chapter_time,
  chapter_name,
  chapter_content: '',
});

it.each([
  ['```json\n{"keywords_list": ["AI", "", "a]b", "视', { keywords_list: ['AI', 'a]b', '视'] }],
  ['{"summary":"a\\', { summary: 'a\\' }],
  ['{"summary":"a\\u4e', { summary: 'au4e' }],
  ['{"summary":"\\u4e2d\\n\\"引\\"\\\\","x":"y"', { summary: '中\n"引"\\' }],
  [
    '[{"chapter_time":null,"chapter_name":"一"},{"chapter_time": 1500.5},{"chapter_time":"12',
    { chapter_overview: [chapter('', '一'), chapter('1500'), chapter('12')] },
  ],
])('parses the incomplete guide %j', (json, guide) => {
  // Compares only the listed fields, so a case can leave out the others.
  expect(parseStreamingGuidePartial(json)).toMatchObject(guide);
});

// The third speaker has no value yet, so its row is empty and gets dropped.
it('parses an incomplete list of speakers', () => {
  expect(
    parseStreamingSpeechSummaryPartial('[{"spk":null,"summary":"甲"},{"spk":2},{"spk":'),
  ).toEqual([
    { spk: '', summary: '甲' },
    { spk: '2', summary: '' },
  ]);
});
