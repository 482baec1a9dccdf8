/*
 * Stores the line that the user chose and finds it again in a later list. A line is recognised by
 * its type, compared as text, together with its name, so the list may change its order between
 * visits.
 */
import { getStorage, setStorage } from '@/services/storage';
import type { SourceParseLineNode } from '../model/configuration';

declare module '@/services/storage/keys' {
  interface StoredValues {
    'source-parse-line-node-preference': SourceParseLineNode;
  }
}

const storageKey = 'source-parse-line-node-preference';

/**
 * The number 1 and the text "1" give the same key, and null and undefined both give ''.
 */
const keyOf = ({ line_node_type }: SourceParseLineNode): string => String(line_node_type ?? '');

/** Returns the index of the line that the user chose last, or 0 if it no longer exists. */
export function findPreferredLine(lines: SourceParseLineNode[]): number {
  const chosen = getStorage(storageKey);
  // A stored name that is blank or not a string can't identify a line, so it counts as no choice.
  const name = chosen?.line_node_name;
  if (!chosen || typeof name !== 'string' || !name.trim()) return 0;
  const isChosen = (line: SourceParseLineNode) =>
    keyOf(line) === keyOf(chosen) && line.line_node_name === name;
  return Math.max(lines.findIndex(isChosen), 0);
}

export const rememberLine = (line: SourceParseLineNode): void =>
  setStorage(storageKey, {
    line_node_type: line.line_node_type == null ? null : String(line.line_node_type),
    line_node_name: line.line_node_name,
  });
