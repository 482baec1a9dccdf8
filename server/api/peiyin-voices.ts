/*
 * Serves the voice catalogue and the sample cases, with search for both and favorites for voices.
 * Voice routes select sample voices, convert them for the caller with entriesOf and page them with
 * voicePage. Favorites are held as voice ids, which are matched with the catalogue when they are
 * listed.
 */
import { entriesOf, favoritesOf, markFavorite } from '../dubbing/favorites.ts';
import { voicePage } from '../dubbing/voices.ts';
import { caller } from '../host/accounts.ts';
import { pageOf } from '../host/pages.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { cases } from '../samples/cases.ts';
import { topicGroups, voices, voicesByGroup, wordsOf } from '../samples/voices.ts';

/**
 * Returns a list rather than a voice or undefined, so flatMap silently drops favorites that have
 * left the catalogue, and an empty list shows that an id is unknown.
 */
const withId = (voiceId: unknown) =>
  voices.filter(({ voice_info }) => voice_info.voice_id === voiceId);

/**
 * A missing key becomes an empty string, which every text includes, so a case search without a key
 * returns all cases.
 */
const keywordOf = ({ search_key }: Params) => String(search_key ?? '').trim();

/**
 * A case belongs to a group if its topic equals the group_id, so the ids in topicGroups have to be
 * topics; "all" is the one extra id and skips the filter. A voice_group_id without an entry gives
 * an empty list, not an error.
 */
export default {
  '/api/peiyin/voice/list': (params) =>
    voicePage(entriesOf(voicesByGroup[String(params.voice_group_id)] ?? [], params), params),

  '/api/peiyin/voice/favorite/list': (params) =>
    voicePage(entriesOf(favoritesOf(caller(params)).flatMap(withId), params), params),
  '/api/peiyin/voice/favorite/add': (params) => {
    const account = caller(params);
    // Only adding requires the voice to exist. Removing skips this check, so a favorite whose
    // voice has gone can still be taken off.
    if (!withId(params.voice_id).length) throw new ApiError(400, '主播不存在或已下架');
    markFavorite(account, String(params.voice_id), true);
  },
  '/api/peiyin/voice/favorite/remove': (params) =>
    markFavorite(caller(params), String(params.voice_id), false),

  '/api/peiyin/voice/search/hot-group/list': () => ({
    recommend_list: ['影视解说', '温柔', '带货', '童声', '云溪', '纪录片', '男声', '电台'],
  }),
  '/api/peiyin/voice/search': (params) => {
    const found = voices.filter((voice) => wordsOf(voice).includes(keywordOf(params)));
    return voicePage(entriesOf(found, params), params, 30);
  },

  '/api/peiyin/case/group': () => ({
    list: [{ group_id: 'all', title: '精选' }, ...topicGroups].map((group) => ({
      ...group,
      icon: picture('avatar', { text: group.title }),
    })),
  }),
  '/api/peiyin/case/list': ({ group_id, cursor }) =>
    pageOf(
      cases.filter(({ topic }) => group_id === 'all' || topic === group_id),
      cursor,
      6,
    ),
  '/api/peiyin/case/search/suggest': () => ({
    recommend_list: ['云溪', '露营', '电台', '陆白', '番茄鸡蛋面', '小橘'],
  }),
  '/api/peiyin/case/search': (params) => ({
    list: cases.filter(({ title, des, voice_info }) =>
      [title, des, voice_info.voice_name].some((text) => text.includes(keywordOf(params))),
    ),
  }),
} satisfies Routes;
