/*
 * Fetches pages of image and text prompts and turns the raw answers into items with dependable
 * field types. Both kinds go through the same fetch function, which differs by path and by the
 * converter applied to an item. Wrong or missing fields get defaults instead of failing the page,
 * whereas a failed request is passed on to the caller.
 */
import { request } from '@/services/request';
import { languageLabels } from './labels';

interface PromptFields {
  id: string;
  title: string;
  prompt: string;
  prompt_lang: string;
  category: string;
  tags: string[];
  view_num: number;
  source_author?: string;
}

export interface PromptPreviewImage {
  url: string;
  width?: number;
  height?: number;
}

export interface ImagePromptItem extends PromptFields {
  preview_images: PromptPreviewImage[];
}

export interface TextPromptItem extends PromptFields {
  prompt_remark?: string;
  prompt_description?: string;
}

export type PromptItem = ImagePromptItem | TextPromptItem;
export type PromptSort = 'hot' | 'latest';

export interface PromptListCursor {
  page_index: number;
  is_more: boolean;
}

export interface PromptQuery {
  category: string;
  model_tag?: string;
  sort: PromptSort;
  cursor: Pick<PromptListCursor, 'page_index'>;
}

/**
 * Tells the kinds apart by the presence of the field, not its content, so the image converter has
 * to set it even if there are no pictures.
 */
export const isImagePrompt = (item: PromptItem): item is ImagePromptItem =>
  'preview_images' in item;

export const pictureOf = (item: ImagePromptItem): string | undefined =>
  item.preview_images.find(({ url }) => url)?.url;

/**
 * Empty parts leave no gap: without a remark, the result is the description, a blank line and the
 * prompt.
 */
export const joinTextPromptFields = (item: TextPromptItem): string =>
  [item.prompt_remark, item.prompt_description, item.prompt].filter(Boolean).join('\n\n');

// Templates come from many sources, so the type of every field is checked.
type Fields = Record<string, unknown>;
/**
 * Null and undefined become an empty object, so reading a field from the result can't throw.
 */
const fieldsOf = (value: unknown): Fields => Object(value);
/**
 * A number 7 becomes '7', and null becomes an empty text.
 */
const textOf = (value: unknown): string => String(value ?? '');
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/**
 * An unknown language falls back to 'zh', so the label lookup finds an entry. A view count that is
 * no number, such as 'abc', becomes 0.
 */
const toPromptFields = (raw: Fields, defaultCategory: string): PromptFields => ({
  id: textOf(raw.id),
  title: textOf(raw.title),
  prompt: textOf(raw.prompt),
  prompt_lang: Object.keys(languageLabels).find((code) => code === raw.prompt_lang) ?? 'zh',
  category: textOf(raw.category) || defaultCategory,
  tags: listOf(raw.tags).map(textOf),
  view_num: Number(raw.view_num) || 0,
  source_author: textOf(raw.source_author) || undefined,
});

/**
 * A size of 0 or one that isn't numeric becomes undefined, which callers treat as unknown; that
 * avoids a division by zero.
 */
const toImagePrompt = (raw: Fields): ImagePromptItem => ({
  ...toPromptFields(raw, 'portrait'),
  preview_images: listOf(raw.preview_images)
    .map(fieldsOf)
    .map(({ url, width, height }) => ({
      url: textOf(url),
      width: Number(width) || undefined,
      height: Number(height) || undefined,
    })),
});

const toTextPrompt = (raw: Fields): TextPromptItem => ({
  ...toPromptFields(raw, 'write'),
  prompt_remark: textOf(raw.prompt_remark) || undefined,
  prompt_description: textOf(raw.prompt_description) || undefined,
});

async function fetchList(api: string, query: PromptQuery, toItem: (raw: Fields) => PromptItem) {
  const { page_index } = query.cursor;
  // Sends back just the page index, even if the caller passes a whole cursor with is_more. An
  // index of 0 is left out, giving an empty cursor.
  const requestParams = { ...query, cursor: page_index ? { page_index } : {} };
  const answer = fieldsOf(await request({ api, requestParams, silent: true }));
  const cursor = fieldsOf(answer.cursor);
  // An answer without a valid cursor yields page 1 and no further pages, so paging stops there.
  return {
    items: listOf(answer.items).map(fieldsOf).map(toItem),
    available_categories: listOf(answer.available_categories).map(textOf),
    cursor: {
      page_index: typeof cursor.page_index === 'number' ? cursor.page_index : 1,
      is_more: !!cursor.is_more,
    },
  };
}

export const fetchImagePromptList = (query: PromptQuery) =>
  fetchList('/api/media-source/image-prompt/list', query, toImagePrompt);

export const fetchTextPromptList = (query: PromptQuery) =>
  fetchList('/api/media-source/text-prompt/list', query, toTextPrompt);
