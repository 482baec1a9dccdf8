import { isRecord } from '@/services/json';

// Tasks of older versions have other shapes, so nothing here trusts a field's type.

export type Fields = Record<string, unknown>;

export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

export const rawText = (value: unknown): string => (typeof value === 'string' ? value : '');

export const textOf = (value: unknown): string => rawText(value).trim();

/** The texts of a list that are not blank, trimmed. */
export const textsOf = (list: unknown): string[] =>
  Array.isArray(list) ? list.map(textOf).filter(Boolean) : [];

const optionsOf = (value: unknown): string[] =>
  Array.isArray(value) ? textsOf(value) : [String(value ?? '').trim()];

/** A ratio or a style, of which a task once could have several. */
export const firstText = (value: unknown): string => optionsOf(value)[0] ?? '';

export const tagText = (value: unknown): string => optionsOf(value).join('、');

export const linkOf = (content: Fields): string =>
  textOf(content.link_url) || textOf(fieldsOf(content.link_parse).link_url);

export const firstImageOf = (list: unknown): string => (Array.isArray(list) ? textOf(list[0]) : '');

/** Of the post that a task's link led to. */
export const posterOf = (post: Fields): string =>
  textOf(post.cover_url) || firstImageOf(post.image_list);

/** Never ends in half a character. */
export const cutTo = (text: string, length: number): string =>
  text.length > length ? `${text.slice(0, length).replace(/[\ud800-\udbff]$/, '')}…` : text;
