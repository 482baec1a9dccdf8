import { getStorage, setStorage } from './storage';

/** What the user has entered in an AI tool, and the result that he may have edited. */
export interface KeptWork {
  input: string;
  result?: { similarity_rate?: number | string; text: string; originalText: string };
}

declare module './storage/keys' {
  interface StoredValues {
    /** By tool. Stays after the tool is closed, so that leaving it loses nothing. */
    'ai-writing': Record<string, KeptWork>;
  }
}

export const readWork = (tool: string): KeptWork | undefined => getStorage('ai-writing')?.[tool];

export const keepWork = (tool: string, work: KeptWork): void =>
  setStorage('ai-writing', { ...getStorage('ai-writing'), [tool]: work });
