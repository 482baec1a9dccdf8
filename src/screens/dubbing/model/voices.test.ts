/*
 * Checks that the number of emotions selects one list of a pair, and that empty or non-text
 * entries are dropped.
 */
import { expect, it } from 'vitest';
import { resolveVoiceInfoTagUrls } from './voices';

it('returns the tag images of a voice', () => {
  const pair = [
    ['several', ''],
    ['single', 3],
  ];
  expect(resolveVoiceInfoTagUrls(pair, 2)).toEqual(['several']);
  expect(resolveVoiceInfoTagUrls(pair, 1)).toEqual(['single']);
  expect(resolveVoiceInfoTagUrls(['a', '', 7, 'b'], 2)).toEqual(['a', 'b']);
  expect(resolveVoiceInfoTagUrls('a', 2)).toEqual([]);
});
