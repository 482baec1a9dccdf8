/*
 * Pins the exact text that each subtitle format generates from the same two items.
 */
import { expect, test } from 'vitest';
import { SUBTITLE_FORMATS } from './subtitleFormats';

/**
 * The second item starts at 1 h 2 min 3 s 4 ms, has quotes to escape in JSON, and lacks a speaker.
 */
const items = [
  { id: '0', startTime: 0, endTime: 1500, text: '你好', speakerId: 0 },
  { id: '1', startTime: 3_723_004, endTime: 3_724_000, text: '"再见"' },
];
const write = (label: string) =>
  SUBTITLE_FORMATS.find((format) => format.label === label)!.generate(items);

test.each([
  ['SRT', '1\n00:00:00,000 --> 00:00:01,500\n你好\n\n2\n01:02:03,004 --> 01:02:04,000\n"再见"\n'],
  ['TXT', '你好\n"再见"'],
])('%s', (label, text) => expect(write(label)).toBe(text));

test('JSON leaves out an unknown speaker', () => {
  // Object.values follows the order of the keys, so reordering them fails here.
  expect(JSON.parse(write('JSON')).map(Object.values)).toEqual([
    [0, 1500, '00:00', '00:01', '你好', 0],
    [3_723_004, 3_724_000, '62:03', '62:04', '"再见"'],
  ]);
});
