/*
 * Serves the media library and the prompt templates from samples. Lookups of a single tab,
 * collection or package go through `found`, which turns a missing one into a 404, while both
 * prompt lists share the filtering and paging of `promptPage`.
 */
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { collectionOf, libraryTabs, materials, packageDetail } from '../samples/library.ts';
import { imagePrompts, textPrompts } from '../samples/promptTemplates.ts';

function found<T>(value: T | undefined): T {
  if (!value) throw new ApiError(404, '素材不存在或已下架');
  return value;
}

/** The samples are sorted by views in descending order, which is also from oldest to newest. */
function promptPage(all: { category: string; models?: string[] }[], params: Params) {
  // Filtering creates a new array, so reversing it below doesn't disturb the shared samples. With
  // a model tag, prompts without models are left out.
  const matches = all
    .filter(({ category }) => params.category === 'all' || category === params.category)
    .filter(({ models }) => !params.model_tag || models?.includes(String(params.model_tag)));
  const { list, cursor } = pageOf(
    params.sort === 'latest' ? matches.reverse() : matches,
    params.cursor,
    12,
  );
  // Taken from all prompts rather than the matches, so the other categories remain available while
  // one is selected. `total`, in contrast, counts the matches on all pages.
  const available_categories = [...new Set(all.map(({ category }) => category))];
  return { items: list, cursor, total: matches.length, available_categories };
}

export default {
  '/api/media-source/config': () => ({
    header_config: { today_update_count: materials.length },
    tab_list: libraryTabs.map(({ tab_id, tab_title }) => ({ tab_id, tab_title })),
  }),
  '/api/media-source/tab/info': (params) =>
    found(libraryTabs.find(({ tab_id }) => tab_id === params.tab_id)),
  '/api/media-source/cid/info': ({ cid, cursor }) => {
    const { list, tag_list } = found(collectionOf(cid));
    return { ...pageOf(list, cursor, 9), tag_list };
  },
  '/api/media-source/vip/cid/detail': ({ cid }) => ({ vip_detail_info: found(packageDetail(cid)) }),
  '/api/media-source/image-prompt/list': (params) => promptPage(imagePrompts, params),
  '/api/media-source/text-prompt/list': (params) => promptPage(textPrompts, params),
} satisfies Routes;
