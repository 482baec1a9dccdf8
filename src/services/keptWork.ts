import { getStorage, setStorage } from './storage';

/** What the user has entered in an AI tool, and the last result, which he may have edited. */
export interface KeptWork<Result = unknown> {
  input: string;
  result?: Result;
  /** Changed settings, with the type of their control, because the form can change meanwhile. */
  settings?: Record<string, { kind: string; value: string } | undefined>;
  /** See `makeRoom`. */
  earlierInputs?: string[];
}

declare module './storage/keys' {
  interface StoredValues {
    /**
     * By tool, latest last. Stays after the tool is closed, so that leaving it loses nothing. A text
     * from another screen has a key of its own.
     */
    'ai-writing': Record<string, KeptWork>;
  }
}

/** The texts from other screens that are kept for each tool. */
const MAX_GIVEN = 10;

const givenPrefix = (tool: string): string => `${tool}\n`;
const givenKeys = (tool: string, works = getStorage('ai-writing') ?? {}): string[] =>
  Object.keys(works).filter((key) => key.startsWith(givenPrefix(tool)));

/** `Result` is what `keepWork` was given for this key. */
export const readWork = <Result>(key: string): KeptWork<Result> | undefined =>
  getStorage('ai-writing')?.[key] as KeptWork<Result> | undefined;

export function keepWork(key: string, changes: Partial<KeptWork>): void {
  const { [key]: kept, ...others } = getStorage('ai-writing') ?? {};
  const works = { ...others, [key]: { input: '', ...kept, ...changes } };
  const [tool = ''] = key.split('\n');
  for (const old of givenKeys(tool, works).slice(0, -MAX_GIVEN)) delete works[old];
  setStorage('ai-writing', works);
}

/** Returns the key of the work on a text that another screen has handed over. */
export function findGivenWork(tool: string, text: string): string {
  const own = givenPrefix(tool) + text;
  const isSame = (key: string) => key === own || readWork(key)?.input === text;
  return [...givenKeys(tool), tool].find(isSame) ?? own;
}

/**
 * Returns the key of what a tool shows if it is opened without a text: its own work, or if that is
 * empty, the one that was changed last, so that a text does not return after the user has cleared it.
 */
export function findLastWork(tool: string): string {
  const { input, result, earlierInputs } = readWork(tool) ?? {};
  if (input?.trim() || result || earlierInputs?.length) return tool;
  const keys = Object.keys(getStorage('ai-writing') ?? {});
  return keys.findLast((key) => key === tool || key.startsWith(givenPrefix(tool))) ?? tool;
}

/** Sets the input aside for another one. It returns when that is gone and the tool is opened. */
export const makeRoom = ({ input, earlierInputs = [], ...work }: KeptWork): KeptWork => ({
  ...work,
  input: '',
  earlierInputs: input.trim() ? [input, ...earlierInputs] : earlierInputs,
});

/** Reads a work that is being opened. */
export function openWork<Result>(key: string): KeptWork<Result> | undefined {
  const work = readWork<Result>(key);
  const [input, ...earlierInputs] = work?.earlierInputs ?? [];
  if (!input || work?.input.trim()) return work;
  keepWork(key, { input, earlierInputs });
  return readWork(key);
}
