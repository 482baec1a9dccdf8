import { validateLink } from '@/services/validators';

/** Quotes and blanks that spreadsheets and chats leave around a text. */
const wrapping = /^["'\s]+|["'\s]+$/g;

/** The links of a text, one a line or one a cell between Tabs, each once. */
export function parseBulkTextToValidLinks(text: string, maxCount: number): string[] {
  const links = new Set<string>();
  if (maxCount < 1) return [];
  for (const line of text.split('\n')) {
    for (const cell of line.trim().split('\t')) {
      const link = cell.replace(wrapping, '');
      if (link && validateLink(link)) links.add(link);
      if (links.size >= maxCount) return [...links];
    }
  }
  return [...links];
}
