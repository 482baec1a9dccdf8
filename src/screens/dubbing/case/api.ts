/*
 * Describes sample videos and their groups as the server returns them, and wraps the requests for
 * groups, pages, search and suggested words. It also adds the preview's route to the app's
 * `Routes`, which types its parameters.
 */
import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import type { Page, VoiceInfo } from '../model/types';

/** A sample video with a catalogue voice. */
export interface DubbingCaseInfo {
  title?: string;
  des?: string;
  cover_url?: string;
  video_url?: string;
  /** Seconds. */
  duration?: number;
  like_count?: number;
  voice_info?: VoiceInfo;
}

export interface DubbingCaseGroup {
  group_id: string;
  title: string;
  icon?: string;
}

declare module '@/services/routes' {
  interface Routes {
    DubbingCasePreview: { caseData: DubbingCaseInfo };
  }
}

/**
 * Includes undefined, so callers must allow for an empty answer, as they do with `?.list`.
 */
type CasePage = Page<DubbingCaseInfo> | undefined;

export const fetchDubbingCaseGroup = () =>
  request<Page<DubbingCaseGroup>>({ api: '/api/peiyin/case/group' });

/**
 * The cursor is required but may be null, which the controller sends for the first page.
 */
export const fetchDubbingCaseList = (params: { group_id?: string; cursor: PageCursor | null }) =>
  request<CasePage>({ api: '/api/peiyin/case/list', requestParams: params });

export const searchDubbingCaseList = (params: { search_key: string }) =>
  request<CasePage>({ api: '/api/peiyin/case/search', requestParams: params });

export const fetchDubbingCaseSearchSuggest = () =>
  request<{ recommend_list?: string[] }>({
    api: '/api/peiyin/case/search/suggest',
    texts: ['recommend_list'],
  });
