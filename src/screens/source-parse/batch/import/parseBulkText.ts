import { validateLink } from '@/services/validators';

/** Quotes and spaces around a cell, which spreadsheets and chat apps add. */
const wrapping = /^["'\s]+|["'\s]+$/g;

/**
 * Returns the links of a text without duplicates. Each line or tab-separated cell can contain one.
 */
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
