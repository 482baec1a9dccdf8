/*
 * Finds voices for a link or for a description, choosing from the sample voices in both cases.
 * Each route ranks the voices in its own way and hands the ranking to answer, which settles how
 * the request ends and then splits it into matches, near matches and popular suggestions.
 */
import { entriesOf } from '../dubbing/favorites.ts';
import { caller } from '../host/accounts.ts';
import { ApiError, type Params, type Routes } from '../host/routes.ts';
import { resolveTaskEnd } from '../host/taskEnds.ts';
import { links } from '../samples/links.ts';
import { type Voice, voices, wordsOf } from '../samples/voices.ts';

/** Ends as selected for the next task, or as a keyword in the text demands. */
async function answer(params: Params, text: string, ranked: Voice[]) {
  const end = await resolveTaskEnd(caller(params), { text }, params);
  if (end === 'fail') throw new ApiError(500, '暂未识别到声音');
  // At most six ranked voices are used, three as matches and the rest as near ones: five give 3
  // and 2, while three or fewer give a null near list.
  const found = ranked.slice(0, 6);
  // Skips the voices already found, so none is both a result and a suggestion.
  const popular = voices.filter((voice) => !found.includes(voice)).slice(0, 4);
  return {
    matched_voice_list: entriesOf(found.slice(0, 3), params),
    near_voice_list: found.length > 3 ? entriesOf(found.slice(3), params) : null,
    recommend_voice_list: entriesOf(popular, params),
  };
}

/** Returns how many pairs of adjacent characters also occur in the voice's description. */
const likeness = (text: string, voice: Voice): number =>
  [...text.matchAll(/(?=(\p{L}{2}))/gu)].filter(
    ([, pair = '']) => pair !== '适合' && wordsOf(voice).includes(pair),
  ).length;

export default {
  '/api/peiyin/voiceprint/page-config': () => ({
    voiceprint: { example_links: [links.qualities.text, links.gallery.text, links.audio.text] },
    ai_search: { top_image_url: '', bottom_image_url: null },
  }),

  // Nothing is recognised. The URL determines the voice, so the same link always returns the same
  // one.
  '/api/peiyin/voiceprint/recognize': (params) => {
    const [link] = /https?:\/\/\S+/.exec(String(params.content)) ?? [];
    if (!link) throw new ApiError(400, '未找到有效的链接');
    // Adds up one character code per letter, and the remainder becomes the index: a sum of 1234
    // with 10 voices would pick index 4.
    const sum = [...link].reduce((total, letter) => total + letter.charCodeAt(0), 0);
    const speaker = voices[sum % voices.length]!;
    const alike = voices.filter((voice) => voice !== speaker && voice.isMale === speaker.isMale);
    // Sorting is stable, so voices on the speaker's topic move to the front and both parts
    // otherwise keep the order of the catalogue.
    alike.sort((a, b) => Number(b.topic === speaker.topic) - Number(a.topic === speaker.topic));
    return answer(params, link, [speaker, ...alike]);
  },

  '/api/peiyin/voice/ai-search': (params) => {
    // Cuts from the front, so a demand that is too long loses its beginning and not the industry
    // type at the end.
    const text = `${params.voice_demand ?? ''} ${params.industry_type ?? ''}`.slice(-2000);
    // The lookahead in likeness consumes nothing, so pairs overlap: "温柔女" is tested as "温柔" and
    // "柔女", and a pair that is repeated in the text counts each time. Voices without a common pair
    // are dropped, so a text that fits none leaves only the popular suggestions.
    const ranked = voices
      .map((voice) => ({ voice, score: likeness(text, voice) }))
      .filter(({ score }) => score > 0)
      .sort((a, b) => b.score - a.score);
    return answer(
      params,
      text,
      ranked.map(({ voice }) => voice),
    );
  },
} satisfies Routes;
