const domains = [
  ...['com', 'cn', 'net', 'org', 'edu', 'gov', 'io', 'co', 'cc', 'me', 'tv', 'info', 'biz', 'xyz'],
  ...['top', 'vip', 'app', 'dev', 'ai', 'shop', 'pro', 'club', 'site', 'online', 'tech', 'store'],
  ...['blog', 'news', 'live', 'video', 'work', 'link', 'world', 'space', 'fun', 'icu', 'wang'],
  ...['ltd', 'group', 'company', 'mobi', 'asia', 'la', 'im', 'fm', 'am', 'so', 'hk', 'tw', 'jp'],
  ...['kr', 'uk', 'de', 'fr', 'ru', 'br', 'in', 'au', 'ca', 'us', 'eu'],
];
const knownDomain = new RegExp(`\\.(?:${domains.join('|')})(?:\\b|/|$)`, 'i');

/** Takes a whole share text too: any text with an address in it. */
export function validateLink(text: unknown): boolean {
  if (typeof text !== 'string') return false;
  const trimmed = text.trim();
  return /^https?:\/\/./i.test(trimmed) || knownDomain.test(trimmed);
}

/** The whole text when it holds an address, else its first line that does. */
export function pickFirstValidLinkFromText(text: string | null | undefined): string | undefined {
  const trimmed = (text ?? '').trim();
  if (validateLink(trimmed)) return trimmed;
  return trimmed
    .split('\n')
    .map((line) => line.trim())
    .find(validateLink);
}

/** The first web address inside a text, without the bracket or quote that closes it. */
export const extractFirstLink = (text: string | null | undefined): string | undefined =>
  /https?:\/\/[^\s<>"')\]】）]+/i.exec(text ?? '')?.[0];

/** A mainland mobile number, with nothing around it. */
export const validatePhone = (text: string): boolean => /^1[3-9][0-9]{9}$/.test(text);

export const isWebUrl = (text: string): boolean => /^https?:\/\//i.test(text);
