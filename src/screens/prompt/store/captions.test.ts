/*
 * Checks the order and the selection in the list for the floating window, and the rounding of
 * reading times.
 */
import { expect, it } from 'vitest';
import { buildPromptFloatCaptionParams, toCaption } from './captions';
import { formatPromptReadingTime } from './words';

/**
 * The older word comes first, so the expected '新 旧' also covers the sorting.
 */
const words = [
  { word_id: 1, content: '旧', create_time: 10 },
  { word_id: 2, content: '新', create_time: 20 },
];

it.each([
  ['a saved word, as it is saved', { word_id: 1, content: '改过' }, words, '新 [旧]'],
  ['an unsaved text', { content: '草稿' }, words, '[草稿] 新 旧'],
  ['a blank text', { content: '　' }, words, '[新] 旧'],
  ['a blank text without saved words', { content: '' }, [], '[]'],
])('passes to the floating window %s', (_, word, saved, shown) => {
  const list = buildPromptFloatCaptionParams(toCaption(word), saved);
  const texts = list.map(({ content, is_selected }) => (is_selected ? `[${content}]` : content));
  expect(texts.join(' ')).toBe(shown);
});

// 199 characters take 59.7 seconds, which are rounded to 60 before the minutes are split off,
// hence '1分0秒' and not '60秒'.
it.each([
  [0, '0秒'],
  [5, '2秒'],
  [199, '1分0秒'],
  [250, '1分15秒'],
])('the reading time of %i characters is %s', (length, time) => {
  expect(formatPromptReadingTime('字'.repeat(length))).toBe(time);
});
