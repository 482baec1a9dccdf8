// biome-ignore format: one domain a line would fill a page
const domains = [
  'com', 'cn', 'net', 'org', 'edu', 'gov', 'io', 'co', 'cc', 'me', 'tv', 'info', 'biz', 'xyz',
  'top', 'vip', 'app', 'dev', 'ai', 'shop', 'pro', 'club', 'site', 'online', 'tech', 'store',
  'blog', 'news', 'live', 'video', 'work', 'link', 'world', 'space', 'fun', 'icu', 'wang',
  'ltd', 'group', 'company', 'mobi', 'asia', 'la', 'im', 'fm', 'am', 'so', 'hk', 'tw', 'jp',
  'kr', 'uk', 'de', 'fr', 'ru', 'br', 'in', 'au', 'ca', 'us', 'eu',
];
const knownDomain = new RegExp(`\\.(?:${domains.join('|')})(?:\\b|/|$)`, 'i');

/** Whether a text has a link in it; it may be a whole share text. */
export function validateLink(text: unknown): boolean {
  if (typeof text !== 'string') return false;
  const trimmed = text.trim();
  // Only in the first line, so that a link below other lines is picked without them.
  return /^.*https?:\/\/./i.test(trimmed) || knownDomain.test(trimmed);
}

/** Returns the whole text if it contains a link, else the first line that does. */
export function pickFirstValidLinkFromText(text: string | null | undefined): string | undefined {
  const trimmed = (text ?? '').trim();
  if (validateLink(trimmed)) return trimmed;
  return trimmed
    .split('\n')
    .map((line) => line.trim())
    .find(validateLink);
}

/** Returns the first URL in a text, without a closing bracket or quote. */
export const extractFirstLink = (text: string | null | undefined): string | undefined =>
  /https?:\/\/[^\s<>"')\]】）]+/i.exec(text ?? '')?.[0];

/** Whether the text is a mobile number of mainland China. */
export const validatePhone = (text: string): boolean => /^1[3-9][0-9]{9}$/.test(text);

export const isWebUrl = (text: string): boolean => /^https?:\/\//i.test(text);
