/*
 * Finds listed words in a text and replaces words by a table. findWords filters the list by
 * library and industry, then returns the hits by position, each with the alternative spellings
 * from replacementsOf.
 */
import { listedWords } from './words.ts';

function replacementsOf(word: string) {
  const { pinyin, tongyin, english, emoji, huoxingwen } = listedWords[word]!;
  // For 最好 with `zui hao`, this leads to `zuihao`, `zui好` and `zh`.
  const syllables = pinyin.split(' ');
  return {
    id: Object.keys(listedWords).indexOf(word) + 1,
    word,
    pinyin: syllables.join(''),
    part_pinyin: syllables[0] + word.slice(1),
    short_pinyin: syllables.map(([initial]) => initial).join(''),
    tongyin,
    english,
    first_star: `*${word.slice(1)}`,
    all_star: '*'.repeat(word.length),
    symbol_segmentation: [...word].join('·'),
    emoji,
    huoxingwen,
    create_time: '2025-03-01 10:00:00',
  };
}

/** Also finds words inside longer ones. The advertising library only contains prohibited words. */
export const findWords = (text: string, library: unknown, industry: unknown) =>
  Object.entries(listedWords)
    .filter(
      ([, { type, only }]) => (!only || only === industry) && (library !== 'ads' || type === 1),
    )
    .flatMap(([word, { type }]) =>
      [...text.matchAll(new RegExp(word, 'g'))].map(({ index: start }) => ({
        start,
        end: start + word.length,
        word,
        type,
        replacements: replacementsOf(word),
      })),
    )
    .sort((a, b) => a.start - b.start);

export const synonymsOf = (word: string): string[] => listedWords[word]?.synonyms ?? [];

export function replaceWords(text: string, table: Record<string, string | undefined>): string {
  const words = Object.keys(table).filter((word) => table[word]);
  // An empty pattern would match at every position and insert `undefined` there.
  if (!words.length) return text;
  // The first alternative that matches wins, so longer words go first: otherwise 最好 would win over
  // 最好的.
  const pattern = new RegExp(words.sort((a, b) => b.length - a.length).join('|'), 'g');
  // A single pass, so inserted text isn't replaced again.
  return text.replace(pattern, (word) => table[word]!);
}
