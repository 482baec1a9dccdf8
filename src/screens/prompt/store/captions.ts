import type { PromptCaption } from '@/platform/contracts/RNPrompt';
import { module } from '@/platform/module';
import { quietly } from '@/services/quietly';
import { newestFirst, type PromptWord } from './words';

/** Some phones lack the prompter, or some of its methods. */
export const prompter = module('RNPrompt');

type Source = PromptWord | Partial<PromptCaption>;

export const toCaption = (word: Source, timeless = Date.now() / 1000): PromptCaption => ({
  word_id: String(word.word_id || -1),
  title: word.title ?? '',
  content: word.content ?? '',
  create_time: String(Number(word.create_time) || timeless),
});

export const isUnsaved = ({ word_id }: PromptCaption): boolean => word_id === '-1';

const savedWords = (words: PromptWord[]) => newestFirst(words.filter((word) => !word.isDefault));

export const syncPromptWordListToNativeCache = (words: PromptWord[]): void =>
  quietly(prompter?.syncPromptWordListCache?.(savedWords(words).map((word) => toCaption(word, 0))));

/**
 * Returns the list for the floating window. A saved word is shown in its saved version; any other
 * text is added at the front.
 */
export function buildPromptFloatCaptionParams(
  caption: PromptCaption,
  words: PromptWord[],
): PromptCaption[] {
  const list = savedWords(words).map((word) => toCaption(word));
  const found = list.findIndex(({ word_id }) => word_id === caption.word_id);
  if (found < 0 && (caption.content.trim() || !list.length)) list.unshift(caption);
  return list.map((entry, index) => ({ ...entry, is_selected: index === Math.max(0, found) }));
}

export const getSelectedCaptionForFloatOpen = (caption: PromptCaption, words: PromptWord[]) =>
  buildPromptFloatCaptionParams(caption, words).find(({ is_selected }) => is_selected)!;
