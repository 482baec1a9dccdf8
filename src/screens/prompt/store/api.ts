/*
 * Describes the server calls for words and folders, and the shape of their answers. Each function
 * puts its arguments into one request through `post`, with a path, the parameters and, for some
 * calls, the names of text fields. Nothing is remembered here; `PromptStore` decides what an
 * answer means for its lists.
 */
import { request, type TextFields } from '@/services/request';
import type { PromptFolder, PromptId, PromptLists, PromptWord } from './words';

export const PROMPT_WORD_PAGE_SIZE = 20;

export interface WordListCursor {
  /**
   * A missing value counts as false, so the store asks for no further page.
   */
  is_more?: boolean;
  /** Number of the returned page, starting at 1. */
  page_index?: number;
  page_count?: number;
}

export interface WordListAnswer extends PromptLists {
  /** Only sent with the first page. */
  words_in_folders?: PromptWord[];
  /** Without a cursor, the response contains the complete lists. */
  cursor?: WordListCursor;
}

export type WordFields = Pick<PromptWord, 'word_id' | 'title' | 'content' | 'folder_id'>;

/** A response without data means that nothing was changed. */
const post = <T = object>(path: string, fields: object, texts?: TextFields<T>) =>
  request<T>({ api: `/api/${path}`, requestParams: { ...fields }, texts });

export const fetchWordList = (options: { cursor?: WordListCursor } = {}) =>
  post<WordListAnswer>('word/info', options, ['title', 'content']);
/** Updates a text; without `word_id`, creates one. */
export const updateWord = ({ word_id, title, content, folder_id }: WordFields) =>
  post<PromptWord>('word/update', { word_id, title, content, folder_id }, ['title', 'content']);
export const deleteWord = (word_id: PromptId) => post('word/delete', { word_id });
/**
 * The folder is sent as `target_folder_id` here, unlike the `folder_id` of the other calls.
 */
export const moveWord = (word_id: PromptId, target_folder_id: PromptId) =>
  post('word/move', { word_id, target_folder_id });
/**
 * Sends the wanted state instead of a toggle, so a repeated call asks for the same result.
 */
export const favoriteWord = (word_id: PromptId) =>
  post('word/favorite/update', { word_id, is_favorite: true });
export const unfavoriteWord = (word_id: PromptId) =>
  post('word/favorite/update', { word_id, is_favorite: false });

/**
 * Uses the same path as `updateFolder`; leaving out `folder_id` is what makes it a creation.
 */
export const createFolder = (title: string) =>
  post<PromptFolder>('folder/update', { title }, ['title']);
export const updateFolder = (folder_id: PromptId, title: string) =>
  post('folder/update', { folder_id, title });
export const deleteFolder = (folder_id: PromptId) => post('folder/delete', { folder_id });
export const favoriteFolder = (folder_id: PromptId) =>
  post('folder/favorite/update', { folder_id, is_favorite: true });
export const unfavoriteFolder = (folder_id: PromptId) =>
  post('folder/favorite/update', { folder_id, is_favorite: false });
