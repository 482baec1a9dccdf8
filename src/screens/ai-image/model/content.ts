import { isRecord } from '@/services/json';

// These functions check all types, because tasks of earlier versions have other structures.

export type Fields = Record<string, unknown>;

export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

export const rawText = (value: unknown): string => (typeof value === 'string' ? value : '');

export const textOf = (value: unknown): string => rawText(value).trim();

/** Trims the strings of a list, and removes empty ones. */
export const textsOf = (list: unknown): string[] =>
  Array.isArray(list) ? list.map(textOf).filter(Boolean) : [];

const optionsOf = (value: unknown): string[] =>
  Array.isArray(value) ? textsOf(value) : [String(value ?? '').trim()];

/** The ratio or style of a task. Old tasks can have several. */
export const firstText = (value: unknown): string => optionsOf(value)[0] ?? '';

export const tagText = (value: unknown): string => optionsOf(value).join('、');

export const linkOf = (content: Fields): string =>
  textOf(content.link_url) || textOf(fieldsOf(content.link_parse).link_url);

export const firstImageOf = (list: unknown): string => (Array.isArray(list) ? textOf(list[0]) : '');

/** URL of the image of the post that a task's link refers to. */
export const posterOf = (post: Fields): string =>
  textOf(post.cover_url) || firstImageOf(post.image_list);

/** Shortens a text without splitting a surrogate pair. */
export const cutTo = (text: string, length: number): string =>
  text.length > length ? `${text.slice(0, length).replace(/[\ud800-\udbff]$/, '')}…` : text;
