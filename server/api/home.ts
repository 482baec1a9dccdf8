/*
 * Serves the home page and its search from samples. Only the search itself depends on the request:
 * it passes on the key, empty if missing, and the type as strings.
 */
import type { Routes } from '../host/routes.ts';
import { aiTools, recommendation, voiceHome } from '../samples/home.ts';
import { hints, search, searchPage } from '../samples/search.ts';

export default {
  '/api/tamble/home/recommend': () => recommendation,
  '/api/tamble/home/ai-create/info': () => aiTools,
  '/api/tamble/home/anchor': () => voiceHome,
  '/api/tamble/home/search/config': () => searchPage,
  '/api/tamble/home/search/info': ({ search_key, search_type }) =>
    search(String(search_key ?? ''), String(search_type)),
  '/api/tamble/home/search/recommend_tools': () => hints,
} satisfies Routes;
