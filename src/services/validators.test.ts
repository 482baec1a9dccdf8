/*
 * Pins down what counts as a link or a phone number in pasted text, and how much of that text each
 * function returns.
 */
import { expect, it } from 'vitest';
import {
  extractFirstLink,
  pickFirstValidLinkFromText,
  validateLink,
  validatePhone,
} from './validators';

// "example.comic" fails because "com" must end at a word boundary, while "company" is a listed
// domain itself.
it.each([
  ['  HTTPS://x ', true],
  ['https://', false],
  ['看这个 example.tv/abc 真好看', true],
  ['看这个 https://example.be/abc 真好看', true],
  ['看这个 https://', false],
  ['v.example.com，复制打开', true],
  ['example.company', true],
  ['example.comic', false],
  ['word', false],
  ['', false],
  [null, false],
])('recognises %j as a link: %s', (text, isLink) => {
  expect(validateLink(text)).toBe(isLink);
});

it('finds the link in a pasted text', () => {
  const shared = '7.43 复制打开 https://v.example.com/abc/ 看看作品';
  expect(pickFirstValidLinkFromText(`  ${shared}\n`)).toBe(shared);
  // The link is below the first line, so the whole text is refused and its second line is
  // returned, trimmed.
  expect(pickFirstValidLinkFromText('plain\n  https://word  ')).toBe('https://word');
  expect(pickFirstValidLinkFromText('plain')).toBeUndefined();
  expect(extractFirstLink('（https://a.example/b?c=1）更多')).toBe('https://a.example/b?c=1');
  expect(extractFirstLink('https://a.example/b\u3000更多')).toBe('https://a.example/b');
  expect(extractFirstLink('a.example')).toBeUndefined();
});

it('recognises mainland mobile numbers', () => {
  const taken = ['13800000000', '12800000000', '1380000000', '+8613800000000', ' 13800000000'];
  expect(taken.filter(validatePhone)).toEqual(['13800000000']);
});
