import { getStorage, setStorage } from './storage';

/** What the user has entered in an AI tool, and the last result, which he may have edited. */
export interface KeptWork<Result = unknown> {
  input: string;
  result?: Result;
  /** Changed settings, with the type of their control, because the form can change meanwhile. */
  settings?: Record<string, { kind: string; value: string } | undefined>;
}

declare module './storage/keys' {
  interface StoredValues {
    /** By tool. Stays after the tool is closed, so that leaving it loses nothing. */
    'ai-writing': Record<string, KeptWork>;
  }
}

/** `Result` is what `keepWork` was given for this tool. */
export const readWork = <Result>(tool: string): KeptWork<Result> | undefined =>
  getStorage('ai-writing')?.[tool] as KeptWork<Result> | undefined;

export const keepWork = (tool: string, changes: Partial<KeptWork>): void =>
  setStorage('ai-writing', {
    ...getStorage('ai-writing'),
    [tool]: { input: '', ...readWork(tool), ...changes },
  });
