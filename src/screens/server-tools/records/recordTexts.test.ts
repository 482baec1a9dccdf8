/*
 * Checks the record texts against the irregular values that the server may send, such as two units
 * of time, lists as JSON text and settings in two places.
 */
import { expect, it } from 'vitest';
import {
  formatStoryboardTime,
  getMixCutSettingTags,
  getSplitResultCount,
  getVideoDisplayNameFromUrl,
} from './recordTexts';

it('accepts times in seconds and milliseconds', () => {
  expect(formatStoryboardTime(1_700_000_000)).toBe(formatStoryboardTime(1_700_000_000_000));
});

// The cases are an encoded name with a slash in the query, a percent sign that can't be decoded,
// and an address without a file name.
it.each([
  ['https://a.cn/%E6%B5%B7.mp4?sign=a/b', '海.mp4'],
  ['https://a.cn/100%.mp4', '100%.mp4'],
  ['https://a.cn/', '未知视频'],
])('names the video %s', (url, name) => expect(getVideoDisplayNameFromUrl(url)).toBe(name));

it.each([
  [[1, 2], 2],
  [' [1, 2, 3] ', 3],
  ['', 0],
  ['{"length": 4}', 0],
  [undefined, 0],
])('counts the clips of %j', (result, count) => expect(getSplitResultCount(result)).toBe(count));

// The config's order 1 beats the task's 0. Broken JSON is ignored, quality 7 has no label, and the
// text '0' counts like the number.
it.each([
  [{ config: '{"sort_order": 1}', sort_order: 0, video_quality: 2 }, ['随机顺序', '较高']],
  [{ config: 'broken', video_quality: 7, video_volume: '0' }, ['静音']],
])('shows the tags of the mix-cut %j', (task, tags) =>
  expect(getMixCutSettingTags({ task_id: 't', ...task })).toEqual(tags),
);
