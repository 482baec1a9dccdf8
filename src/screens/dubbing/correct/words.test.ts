/*
 * Checks the conversion between scripts and words, the setting and removing of readings, and the
 * layout in rows. The first tests share one parsed script, which works because `withReading`
 * returns a new list.
 */
import { expect, it } from 'vitest';
import { textToContents } from '../script/read';
import { contentsToText } from '../script/write';
import { contentsToWordList, textOf, toRows, withReading, wordListToContents } from './words';

/**
 * Holds 行 four times: plain, with a reading, inside a span and plain again. The third must not
 * change in any case below.
 */
const TEXT = '行😀行[p=d]xing2[p][j=t]银行#2[j]行\n';
const contents = textToContents(TEXT);
const words = contentsToWordList(contents, new Map([['行', ['xing2', 'hang2']]]));

it('converts a script to words and back without changing its marks and formats', () => {
  expect(wordListToContents(words)).toEqual(contents);
});

// `only` selects a word by identity. Index 2 is the second 行, since the emoji counts as one word.
// Without `only`, each 行 is selected.
it.each([
  ['one', words[0], 'a', '行[p=d]a[p]😀行[p=d]xing2[p][j=t]银行#2[j]行\n'],
  ['one that has a reading', words[2], 'a', '行😀行[p=d]a[p][j=t]银行#2[j]行\n'],
  ['one, without a reading', words[2], undefined, '行😀行[j=t]银行#2[j]行\n'],
  ['all outside of spans', undefined, 'a', '行[p=d]a[p]😀行[p=d]a[p][j=t]银行#2[j]行[p=d]a[p]\n'],
])('changes the pronunciation of %s', (_, only, reading, text) => {
  const changed = withReading(
    words,
    (word) => (only ? word === only : textOf(word) === '行'),
    reading,
  );
  expect(contentsToText(wordListToContents(changed), false)).toBe(text);
});

it('shows a composed character as one word', () => {
  const characters = ['🇨🇳', '🇨🇳', '👨‍👩‍👧', '👍🏽', '❤️', '1️⃣', 'é', '葛󠄀', '🏴󠁧󠁢󠁳󠁣󠁴󠁿', '\n'];
  const shown = contentsToWordList(textToContents(characters.join('')), new Map()).map(textOf);
  expect(shown).toEqual(characters);
});

// With two columns the line break after 四 still fits into the full row because it takes up no
// cell.
it('splits long paragraphs into rows, and keeps blank lines', () => {
  const rows = toRows(contentsToWordList(textToContents('一二三四\n\n五\n'), new Map()), 2);
  expect(rows.map((row) => row.words.map(textOf).join(''))).toEqual([
    '一二',
    '三四\n',
    '\n',
    '五\n',
  ]);
});
