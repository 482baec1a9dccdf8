/*
 * Defines the requests for voice lists, favourites, search, templates and clones. Most go through
 * a small helper that passes a path and parameters to the shared `request`. The other two call
 * `request` directly, because they also name fields of the answer in `texts`. The paged lists take
 * a cursor, which may be null.
 */
import type { PageCursor } from '@/services/PagedList';
import { request } from '@/services/request';
import type { VoicePage, VoiceTemplate } from '../model/anchors';
import type { VoiceInfo } from '../model/types';

type Cursor = PageCursor | null;

/**
 * Without `Answer`, the result is typed as `unknown`, which suits calls where only success or
 * failure counts, such as adding a favourite.
 */
const call = <Answer>(path: string, requestParams?: Record<string, unknown>) =>
  request<Answer>({ api: path, requestParams });

export const fetchDubbingAnchorList = (params: { voice_group_id: string; cursor: Cursor }) =>
  call<VoicePage>('/api/peiyin/voice/list', params);

export const fetchDubbingFavoriteAnchorList = (cursor: Cursor) =>
  call<VoicePage>('/api/peiyin/voice/favorite/list', { cursor });

/**
 * Accepts a number too, because the caller falls back to the entry's own `id` if it has no voice
 * id.
 */
export const favoriteDubbingAnchor = (voice_id: string | number) =>
  call('/api/peiyin/voice/favorite/add', { voice_id });

export const unfavoriteDubbingAnchor = (voice_id: string | number) =>
  call('/api/peiyin/voice/favorite/remove', { voice_id });

/**
 * The list is optional in the answer, so callers must cope with undefined.
 */
export const fetchDubbingAnchorHotWordList = () =>
  request<{ recommend_list?: string[] }>({
    api: '/api/peiyin/voice/search/hot-group/list',
    texts: ['recommend_list'],
  });

export const searchDubbingAnchorList = (params: { search_key: string; cursor: Cursor }) =>
  call<VoicePage>('/api/peiyin/voice/search', params);

export const fetchDubbingTemplateAnchorList = (cursor: Cursor) =>
  call<VoicePage<VoiceTemplate>>('/api/peiyin/template/voice/list', { cursor });

export const deleteDubbingTemplateAnchor = (template_id: string) =>
  call('/api/peiyin/template/voice/remove', { template_id });

export const fetchDubbingCloneAnchorList = (cursor: Cursor) =>
  request<VoicePage>({
    api: '/api/peiyin/clone/voice/list',
    requestParams: { cursor },
    texts: ['voice_name', 'voice_des'],
  });

/**
 * The fields that an edit sends; `voice_id` tells which clone they belong to.
 */
export type CloneUpdate = Pick<VoiceInfo, 'voice_id' | 'voice_name' | 'voice_des' | 'voice_avatar'>;

export const updateDubbingCloneAnchor = (fields: CloneUpdate) =>
  call('/api/peiyin/clone/voice/update', fields);

export const deleteDubbingCloneAnchor = (voice_id: string) =>
  call('/api/peiyin/clone/voice/delete', { voice_id });
