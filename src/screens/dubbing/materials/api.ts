/*
 * Builds the requests for the music and effect libraries and defines their types. `materialApi`
 * puts the `kind` into each path; the list and search calls share `page`, which turns an answer
 * and its cursor into a page for `PagedList`.
 */
import { cursorPage, type PageCursor } from '@/services/PagedList';
import { request, type TextFields } from '@/services/request';
import type { DubbingMusic, Page } from '../model/types';

export type MaterialKind = 'music' | 'effect';

/** Sound effects and music have the same fields. */
export type Material = DubbingMusic;

export interface DubbingMaterialGroup {
  cid: string;
  title?: string;
}

/**
 * The `cid` of the group with the user's own sounds, for which the page shows the import card and
 * rows that can be deleted.
 */
export const OWN_UPLOADS = 'user_upload';

/** API of the music or the effect library; they only differ in their path. */
export function materialApi(kind: MaterialKind) {
  const call = <T>(path: string, requestParams?: Record<string, unknown>, texts?: TextFields<T>) =>
    request<T>({ api: `/api/peiyin/material/${kind}/${path}`, requestParams, texts });
  // The first page has no cursor and sends null. A missing answer is passed on as undefined
  // instead of throwing here.
  const page = (path: string, params: object, cursor: PageCursor | undefined) =>
    call<Page<Material>>(path, { ...params, cursor: cursor ?? null }, ['title']).then((answer) =>
      cursorPage(answer?.list, answer?.cursor),
    );
  return {
    // Passes on no cursor, so the groups are treated as a single page.
    groups: () =>
      call<Page<DubbingMaterialGroup>>('group').then((answer) =>
        cursorPage(answer?.list, undefined),
      ),
    list: (cid: string | undefined, cursor?: PageCursor) => page('list', { cid }, cursor),
    search: (keyword: string, cursor?: PageCursor) => page('search', { keyword }, cursor),
    favorite: (source_id: number) => call('favorite/add', { source_id }),
    unfavorite: (source_id: number) => call('favorite/remove', { source_id }),
    delete: (source_id: number) => call('delete', { source_id }),
    upload: (source_url: string, source_duration: number) =>
      call('upload', { source_url, source_duration }),
  };
}
