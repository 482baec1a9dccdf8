/*
 * Wraps the sensitive-word endpoints in typed functions and defines the shapes that the screens
 * share. The functions go through call, which completes the path and passes on the names of text
 * fields. The module also adds the batch screen and its parameters to the app's routes.
 */
import { request, type TextFields } from '@/services/request';

/**
 * The constant tuple is the source of Filter, so a name added here becomes a required key of
 * FilterKeys and of each detect call.
 */
export const FILTERS = ['library', 'platform', 'industry'] as const;
export type Filter = (typeof FILTERS)[number];
export type FilterKeys = Record<Filter, string>;

export interface SensitiveWordOption {
  key?: string;
  name?: string;
  icon?: string;
  /** Spelling of `icon` in old records. */
  Icon?: string;
}

export interface SensitiveWordConfig {
  library_options?: SensitiveWordOption[];
  platform_options?: SensitiveWordOption[];
  industry_options?: SensitiveWordOption[];
}

/**
 * The batch screen's scopes map to these numbers to select findings by type.
 */
export const FindingType = { FORBIDDEN: 1, SENSITIVE: 2 } as const;

/** Replacements for a word by type, along with the record's own id, word and times. */
export type WordReplacements = Record<string, string | number | undefined>;

export interface HighlightPosition {
  /** In UTF-16 units; `end` is exclusive. */
  start?: number;
  /**
   * A range from 2 to 4 covers units 2 and 3, and an emoji such as 😀 takes up two units.
   */
  end?: number;
  word?: string;
  type?: number;
  replacements?: WordReplacements;
}

interface SensitiveWordDetectResult {
  highlight_positions?: HighlightPosition[];
}

/**
 * Merges into the existing Routes interface, so navigation to this screen is type-checked. Each
 * parameter is optional, and so is the whole object.
 */
declare module '@/services/routes' {
  interface Routes {
    AIVioBatchModify:
      | (Partial<FilterKeys> & { text?: string; initialDetectResult?: SensitiveWordDetectResult })
      | undefined;
  }
}

/** Event that returns the edited text from the batch screen to the check. */
export const APPLY_EVENT = 'AIVioBatchModify_Apply';

const call = <Answer>(path: string, requestParams = {}, texts?: TextFields<Answer>) =>
  request<Answer>({ api: `/api/ai-tools/sensitive-word/${path}`, requestParams, texts });

export const fetchSensitiveWordConfig = () => call<SensitiveWordConfig>('config');

export const detectSensitiveWords = (params: FilterKeys & { text: string }) =>
  call<SensitiveWordDetectResult>('detect', { detect_mode: 0, ...params });

export const aiFixSensitiveWords = (params: { text: string; sensitive_words: string[] }) =>
  call<{ fixed_text?: string }>('ai-fix', params, ['fixed_text']);

export const getSynonyms = (word: string) =>
  call<{ list?: string[] }>('synonyms', { word }, ['list']);

/**
 * Each entry names its word, and BatchStore matches by that name and not by position, so a missing
 * entry does not shift the others.
 */
export const getSynonymsBatch = (params: { words: string[] }) =>
  call<{ list?: { word?: string; synonym?: string }[] }>('synonyms-batch', params, [
    'word',
    'synonym',
  ]);
