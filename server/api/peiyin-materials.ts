/*
 * Builds one set of routes for each kind of material, music and effect, which differ only in their
 * path and the kind passed on. Reading routes filter what materialsOf returns, and work without a
 * token. Writing routes resolve the caller first, then change that account's favorites or uploads
 * through changeShelf and addUpload.
 */
import {
  addUpload,
  changeShelf,
  type Kind,
  materialsOf,
  OWN_UPLOADS,
} from '../dubbing/materials.ts';
import { caller } from '../host/accounts.ts';
import { address } from '../host/address.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { servedAt } from '../host/taskResults.ts';

function library(kind: Kind): Routes {
  const seenBy = (params: Params) => materialsOf(kind, params.token ? caller(params) : undefined);
  // Leaves out uploads, so they appear in their own group and, once starred, among the favorites,
  // but neither in "hot" nor in a search.
  const catalogue = (params: Params) => seenBy(params).filter(({ cid }) => cid !== OWN_UPLOADS);

  function group(params: Params) {
    if (params.cid === 'hot') return catalogue(params);
    return seenBy(params).filter(({ cid, is_favorite }) =>
      params.cid === 'favorite' ? is_favorite : cid === params.cid,
    );
  }
  const star = (isOn: boolean) => (params: Params) =>
    changeShelf(caller(params), ({ favorites }) => {
      // For a numeric id, a repeated add leaves one entry, now at the end: [4, 7] plus 4 becomes
      // [7, 4].
      const others = favorites.filter((id) => id !== params.source_id);
      return { favorites: isOn ? [...others, Number(params.source_id)] : others };
    });

  const routes: Routes = {
    // After the three fixed groups come the distinct cids of the catalogue as seen without an
    // account, in order of first appearance. Each cid is also its own title.
    group: () => ({
      list: [
        { cid: 'hot', title: '热门' },
        { cid: 'favorite', title: '我的收藏' },
        { cid: OWN_UPLOADS, title: '我的上传' },
        ...[...new Set(catalogue({}).map(({ cid }) => cid))].map((cid) => ({ cid, title: cid })),
      ],
    }),
    list: (params) => pageOf(group(params), params.cursor),
    search(params) {
      const keyword = String(params.keyword ?? '').trim();
      // Every string includes the empty one, so a search without a keyword returns the whole
      // catalogue.
      const found = catalogue(params).filter(({ title, cid }) =>
        `${title} ${cid}`.includes(keyword),
      );
      return pageOf(found, params.cursor);
    },
    'favorite/add': star(true),
    'favorite/remove': star(false),
    delete: (params) =>
      changeShelf(caller(params), ({ uploads }) => ({
        uploads: uploads.filter(({ source_id }) => source_id !== params.source_id),
      })),
    async upload(params) {
      const account = caller(params);
      const url = servedAt(String(params.source_url));
      // The prefix is tested first, so the HEAD request is sent only for URLs under address. The
      // slash keeps a longer host or port that begins with the same characters from matching.
      const isThere = url.startsWith(`${address}/`) && (await fetch(url, { method: 'HEAD' })).ok;
      if (!isThere) throw new ApiError(400, '没有找到上传的文件');
      // A missing or unreadable duration converts to NaN and is stored as 0.
      addUpload(account, kind, url, Number(params.source_duration) || 0);
    },
  };
  // Expands the short names, so "favorite/add" for music becomes
  // /api/peiyin/material/music/favorite/add.
  return Object.fromEntries(
    Object.entries(routes).map(([path, route]) => [`/api/peiyin/material/${kind}/${path}`, route]),
  );
}

export default { ...library('music'), ...library('effect') } satisfies Routes;
