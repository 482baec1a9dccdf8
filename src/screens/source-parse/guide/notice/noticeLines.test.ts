/*
 * Checks the numbering of notice lines, the gaps between sections and the split of trailing media.
 * The constants are minimal blocks, combined so that titles restart the count while pictures and
 * muted lines stop it.
 */
import { expect, test } from 'vitest';
import type { NoticeBlock } from '../../model/parseResult';
import { numberLines, splitTrailingMedia } from './noticeLines';

const line = { type: 'text' };
const muted = { type: 'text', notice_style: 'muted', skip_line_badge: true };
const title = { type: 'text', notice_style: 'section_title', skip_line_badge: true };
/**
 * A title without the skip flag is counted like an ordinary line: it gets 1, and the line after it
 * gets 2.
 */
const counted = { ...title, skip_line_badge: false };
const image = { type: 'image' };
const video = { type: 'video' };

test.each<[NoticeBlock[], (number | undefined)[]]>([
  [
    [title, line, line, title, line],
    [undefined, 1, 2, undefined, 1],
  ],
  [
    [line, line, image, line],
    [1, 2, undefined, undefined],
  ],
  [
    [line, muted, line, title, line],
    [1, undefined, undefined, undefined, 1],
  ],
  [
    [counted, line],
    [1, 2],
  ],
])('numbers the lines of %j', (blocks, numbers) => {
  expect(numberLines(blocks).map(({ lineNumber }) => lineNumber)).toEqual(numbers);
});

test('adds a gap between numbered lines and the next section', () => {
  const apart = numberLines([title, line, title, muted, title]).map(
    ({ sectionTopGap }) => sectionTopGap,
  );
  // The second title follows a numbered line and gets the gap. The first has nothing before it,
  // and the third follows a muted line without a number.
  expect(apart).toEqual([false, false, true, false, false]);
});

test.each<[NoticeBlock[], number]>([
  [[line, image, video], 1],
  [[image, line], 2],
  [[image, video], 2],
])('for %j, shows %i blocks inside the card', (blocks, count) => {
  // In the last case there is media alone, so both blocks stay inside and the second part is
  // empty.
  expect(splitTrailingMedia(blocks)).toEqual([blocks.slice(0, count), blocks.slice(count)]);
});
