/*
 * Checks the SRT and speaker texts and the file names made from titles.
 */
import { expect, it } from 'vitest';
import { formatSpeakerText, formatSrtText, makeFileName } from './formats';

/**
 * 3,723,004 ms are 1 h, 2 min, 3 s and 4 ms. 360,000,000 ms are 100 h, which needs a third hour
 * digit.
 */
const lines = [
  { start_time: 3_723_004, end_time: 3_725_500, text: '上\n \n下', speaker_id: '' },
  { start_time: 360_000_000, end_time: 360_000_001, text: '完', speaker_id: 2 },
];

it('removes blank lines inside of subtitles, which would end them early', () => {
  expect(formatSrtText(lines)).toBe(
    '1\n01:02:03,004 --> 01:02:05,500\n上\n下\n\n2\n100:00:00,000 --> 100:00:00,001\n完',
  );
  expect(formatSpeakerText(lines.slice(0, 1))).toBe('【发言人 0】62:03 - 62:05\n上\n \n下');
});

// The emoji takes two UTF-16 units, so the cut after 15 splits it and its remaining half is
// dropped.
it.each([
  ['访谈.mp4', '访谈-mp4'],
  ['../a\\b:*?"<>|\n', '---a-b--------'],
  [`${'长'.repeat(14)}😀`, '长'.repeat(14)],
  [undefined, ''],
])('converts the title %j to a file name', (title, name) => {
  expect(makeFileName(title, '_字幕', 'txt').replace(/\d{14}/, 'T')).toBe(
    `转文字_${name}_T_字幕.txt`,
  );
});
