/*
 * Tests the script model mostly through its tagged text, which is shorter to write than ops.
 * Scripts are built with textToContents, edited by the function under test, and then compared as
 * ops or written back with contentsToText. Positions count entries of the split ops, not
 * characters of the tagged text, so a prefix, suffix, label or pause takes up one position.
 */
import { describe, expect, it } from 'vitest';
import { embedOp, joinOps, type Op, type ScriptContents, spanOps, splitOps } from './contents';
import { cutSelection } from './cutSelection';
import { addedMarks, fitToLimit, truncateText } from './limit';
import { getCurrentParagraphIndex, withParagraphPauses } from './paragraphs';
import { textToContents } from './read';
import { canInsertAt, cutsSpan } from './spans';
import { tidy } from './tidy';
import { contentsToText } from './write';

/**
 * The second argument selects the tagged text; by default contentsToText returns only the words.
 */
const write = (contents: ScriptContents) => contentsToText(contents, false);
const effect = { id: 12, title: '掌声', volume: 80, startMs: 0, endMs: 1500 };
/**
 * Has to be spelled exactly as effectFields writes the effect above, including "ms", because the
 * rows compare the written text character by character.
 */
const FIELDS = 'd=12#n=掌声#vl=80#bt=0ms#et=1500ms';

describe('the tagged text', () => {
  // Each row is checked in both directions, so it must use the spelling that the writer produces.
  // Other accepted spellings belong in the next test.
  it.each<[string, Op[]]>([
    ['[b=t]500ms[b]', [embedOp('pause', 500)]],
    ['[b=t]0ms[b]\n', [embedOp('pause-paragraph', 0), { insert: '\n' }]],
    ['花[=er]', [{ insert: '花' }, embedOp('rhoticity', 'er')]],
    [`[s=e]${FIELDS}[s]`, [embedOp('effect', effect)]],
    [`[b=y]鼓掌#${FIELDS}[b]`, spanOps('鼓掌', { type: 'effect-alias', value: effect })],
    ['[b=a]YYDS#永远#的神[b]', spanOps('YYDS', { type: 'alias', value: '永远#的神' })],
    ['[j=t]#话题#\n[=er]#1.5[j]', spanOps('#话题#\n[=er]', { type: 'speed', value: 1.5 })],
    ['[j=v]轻#0[j]', spanOps('轻', { type: 'volume', value: 0 })],
    ['[j=d]低#-3[j]', spanOps('低', { type: 'intonation', value: -3 })],
    ['[r=t]110[r]', spanOps('110', { type: 'number', value: 'tel' })],
    [
      '好𠮷[p=d]ji2[p]',
      [
        { insert: '好' },
        { insert: '𠮷', attributes: { correct: true } },
        embedOp('correct-label', 'ji2'),
      ],
    ],
    // Invalid marks are plain text, and don't affect the marks around them.
    ['[color=red]重点[/color]', [{ insert: '[color=red]重点[/color]' }]],
    ['[b=t]一会[b][j=t]快#很[j][s=e]d=1[s]', [{ insert: '[b=t]一会[b][j=t]快#很[j][s=e]d=1[s]' }]],
    ['[b=a]半[b=t]5ms[b]', [{ insert: '[b=a]半' }, embedOp('pause', 5)]],
    ['[p=d]a[p]\n[p=d]b[p]', [{ insert: '[p=d]a[p]\n[p=d]b[p]' }]],
    ['[b=t]5ms[b][p=d]a[p]正文', [embedOp('pause', 5), { insert: '[p=d]a[p]正文' }]],
  ])('parses and writes %j', (text, ops) => {
    expect(textToContents(text).ops).toEqual(ops);
    expect(write({ ops })).toBe(text);
  });

  // Three variants end up in one form: the key b=w, the closing tag with a slash, and an alias
  // under b=t.
  it('parses alternative spellings', () => {
    expect(write(textToContents('[b=w]a#b[/b][b=t]c#d[b]'))).toBe('[b=a]a#b[b][b=a]c#d[b]');
  });

  it('replaces special characters in titles, aliases and words', () => {
    const ops = [
      embedOp('effect', { ...effect, title: 'C#调=[s]' }),
      ...spanOps('a#b', { type: 'alias', value: '[b]' }),
      ...spanOps('[j][b=t]', { type: 'speed', value: 2 }),
    ];
    // The text of the tuned span loses its tag brackets to full-width forms, while the alias text
    // also has its "#" widened, because an alias is cut at the first "#".
    expect(textToContents(write({ ops })).ops).toEqual([
      embedOp('effect', { ...effect, title: 'C＃调＝［s］' }),
      ...spanOps('a＃b', { type: 'alias', value: '［b］' }),
      ...spanOps('［j］［b=t］', { type: 'speed', value: 2 }),
    ]);
  });

  // 甲 disappears together with its alias 乙, whereas the tuned 丙 keeps its word and loses only the
  // mark.
  it('removes aliases from the plain text', () => {
    expect(contentsToText(textToContents('[b=a]甲#乙[b][j=t]丙#2[j]丁[p=d]x[p]'))).toBe('丙丁');
  });
});

describe('editing', () => {
  // Positions: 0 前, 1 prefix, 2 轻, 3 声, 4 suffix, 5 label, 6 行, 7 reading, 8 prefix, 9 快, ...
  const script = textToContents('前[j=v]轻声#150[j]行[p=d]hang2[p][j=t]快#2[j]\n');
  // Removes single entries by position, which imitates an editor deletion that ignores where marks
  // begin and end.
  const without = (...at: number[]) => ({
    ops: splitOps(script.ops).filter((_, index) => !at.includes(index)),
  });

  // Losing a prefix, suffix or label removes the rest of that mark but keeps 轻声. Losing all words
  // of a span removes its marks, and losing 行 removes its reading.
  it.each([
    [[5], '前轻声行[p=d]hang2[p][j=t]快#2[j]\n'],
    [[4], '前轻声行[p=d]hang2[p][j=t]快#2[j]\n'],
    [[1], '前轻声行[p=d]hang2[p][j=t]快#2[j]\n'],
    [[2, 3], '前行[p=d]hang2[p][j=t]快#2[j]\n'],
    [[6], '前[j=v]轻声#150[j][j=t]快#2[j]\n'],
    [[4, 5, 6, 7, 8], '前轻声快\n'],
  ])('deleting %j leaves no incomplete mark', (at, text) => {
    expect(tidy(without(...at))).toEqual(textToContents(text));
  });

  // Written without calling tidy first, so this covers the writer's own skipping of incomplete
  // spans.
  it('removes the mark of a span without a label', () => {
    expect(write(without(5))).toBe('前轻声行[p=d]hang2[p][j=t]快#2[j]\n');
  });

  it('allows inserting marks only outside of spans', () => {
    const places = Array.from({ length: 13 }, (_, index) => index);
    // The first span runs from 1 to 6 and the second from 8 to 12, so their edges are allowed.
    // Position 7 is refused because it separates 行 from its reading.
    expect(places.filter((index) => canInsertAt(script, index))).toEqual([0, 1, 6, 8, 12]);
  });

  it('detects a selection that contains only a part of the marks of a span', () => {
    const cuts = (index: number, length: number) => cutsSpan(script, { index, length });
    // In order: a range that ends before the span, one with only its words, one that holds all of
    // it, one with the prefix but no label, and one with the suffix and label but no prefix.
    expect([cuts(0, 1), cuts(2, 2), cuts(0, 7), cuts(0, 3), cuts(3, 3)]).toEqual([
      false,
      false,
      false,
      true,
      true,
    ]);
  });

  it('adds a pause after each paragraph, but not inside a span', () => {
    const text = textToContents('一[b=t]9ms[b]\n\n[j=t]二\n三#2[j]\n');
    const pause = '[b=t]300ms[b]';
    // The empty paragraph gets a pause too, and the existing 9ms is replaced rather than doubled.
    // The break between 二 and 三 lies inside the span, so it gets none.
    expect(write(withParagraphPauses(text, { ms: 300, replacesPause: true }))).toBe(
      `一${pause}\n${pause}\n[j=t]二\n三#2[j]${pause}\n`,
    );
    // 99 is beyond the end of the text and resolves to the last paragraph, so the pause of the
    // first one stays at 9ms.
    const only = getCurrentParagraphIndex(99, text);
    expect(write(withParagraphPauses(text, { ms: 300, only }))).toBe(
      `一[b=t]9ms[b]\n\n[j=t]二\n三#2[j]${pause}\n`,
    );
  });
});

describe('cutting', () => {
  // Positions: 0 一, 1 prefix, 2 轻, 3 声, 4 suffix, 5 label, 6 行, 7 reading, 8 pause, 9 prefix, 10 甲, 11 乙, ...
  const script = textToContents('一[j=v]轻声#150[j]行[p=d]hang2[p][b=t]5ms[b][b=a]甲乙#丙[b]\n');

  // Rows hold index and length, the cut part, and what is left. Cutting 声 out of 轻声 leaves the
  // tuning on both halves, but cutting 甲 out of 甲乙 keeps the alias only on the rest. A reading
  // selected without its character is not cut.
  it.each([
    [[2, 2], '[j=v]轻声#150[j]', '一行[p=d]hang2[p][b=t]5ms[b][b=a]甲乙#丙[b]\n'],
    [[3, 4], '[j=v]声#150[j]行[p=d]hang2[p]', '一[j=v]轻#150[j][b=t]5ms[b][b=a]甲乙#丙[b]\n'],
    [[8, 3], '[b=t]5ms[b]甲', '一[j=v]轻声#150[j]行[p=d]hang2[p][b=a]乙#丙[b]\n'],
    [[7, 1], '', write(script)],
  ])('includes the marks when cutting %j', ([index, length], taken, left) => {
    const cut = cutSelection(script, { index: index!, length: length! });
    // The removed ranges refer to positions before the cut, with an exclusive end, so they are
    // applied to the split original.
    const isRemoved = (at: number) =>
      cut.removed.some((range) => range.index <= at && at < range.index + range.length);
    const rest = splitOps(script.ops).filter((_, at) => !isRemoved(at));
    expect([write(cut.taken), write({ ops: joinOps(rest) })]).toEqual([taken, left]);
  });
});

describe('length limit', () => {
  // The limit of 4 counts the tagged text. A mark that does not fit is dropped whole, and so is
  // the emoji, whose two UTF-16 units would be split at 4.
  it.each([
    ['一二三四五', '一二三四'],
    ['一二[b=t]25ms[b]', '一二'],
    ['一二三😀', '一二三'],
    ['一[=er]', '一'],
  ])('truncates %s to %s', (text, cut) => expect(truncateText(text, 4)).toBe(cut));

  // The range gives the position of the added part, and only that part may shrink. The pause has
  // length 1 there although it is written with many characters. Removing one emoji would leave 5
  // units, so both go.
  it.each([
    ['甲ABC乙丙\n', { index: 1, length: 3 }, '甲A乙丙\n'],
    ['甲乙😀😀丙\n', { index: 2, length: 4 }, '甲乙丙\n'],
    ['甲[b=t]25ms[b]乙丙\n', { index: 1, length: 1 }, '甲乙丙\n'],
    ['甲[j=t]乙#2[j]丙\n', { index: 3, length: 2 }, '甲乙丙\n'],
  ])('removes the excess of %j from the added part', (text, added, fitted) => {
    expect(fitToLimit(textToContents(text), [added], 4)).toEqual(textToContents(fitted));
  });

  it('removes only new marks if the text is unchanged', () => {
    const before = textToContents('行行行[=er]\n');
    const after = textToContents('行[p=d]a[p]行[p=d]a[p]行[p=d]a[p][=er]\n');
    // One reading takes 9 characters: with the first the line has 17, with a second it would have
    // 26, above the limit of 20. The older [=er] is kept.
    expect(write(fitToLimit(after, addedMarks(before, after)!, 20))).toBe('行[p=d]a[p]行行[=er]\n');
  });
});
