/*
 * Serves the writing tools: generating text, rewriting it with synonyms, and finding and replacing
 * sensitive words. The handlers are wrapped in `slowly`, which adds the delay and the chosen
 * ending, except for the config route, which answers at once. The word lists and replacements come
 * from the writing modules; the code here converts parameters and shapes the results.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { optionalCaller } from '../host/accounts.ts';
import { ApiError, type Params, type Route, type Routes } from '../host/routes.ts';
import { resolveTaskEnd } from '../host/taskEnds.ts';
import { picture } from '../pictures/picture.ts';
import { findWords, replaceWords, synonymsOf } from '../writing/check.ts';
import { textTools } from '../writing/textTools.ts';
import { listedWords, synonyms } from '../writing/words.ts';

/** Takes a moment like a model, and ends as selected for the account's next task. */
const slowly =
  (work: (params: Params) => unknown): Route =>
  async (params) => {
    // Callers without an account are served too; they get the normal ending with its delay.
    const account = optionalCaller(params);
    const end = account ? await resolveTaskEnd(account, {}, params) : 'ok';
    // A failure also waits first and then throws before `work` runs. Only `instant` skips the
    // delay.
    if (end !== 'instant') await wait(600);
    if (end === 'fail') throw new ApiError(500, '生成失败，请稍后再试');
    return work(params);
  };

const options = (names: Record<string, string>) =>
  Object.entries(names).map(([key, name]) => ({ key, name }));

/**
 * `default` must stay first, because the config route leaves out the icon by position, not by key.
 */
const platforms = { default: '通用', short: '短视频', live: '直播', shop: '电商', notes: '图文' };

export default {
  '/api/ai-tools/ask-gpt': slowly(({ item_type, tool_params }) => {
    // The tool receives its text separately and the complete settings as well; missing text
    // becomes an empty string.
    const tool = textTools[String(item_type)];
    if (!tool) throw new ApiError(500, '没有这个工具');
    const settings = tool_params as Record<string, string>;
    return tool.write(settings.content ?? '', settings);
  }),
  '/api/ai-tools/text/original': slowly((params) => {
    const source = String(params.text);
    // Splitting at a word gives one piece more than it has occurrences, so dropping the first
    // piece leaves one per occurrence. The length is the total over all words.
    const changes = Object.keys(synonyms).flatMap((word) => source.split(word).slice(1)).length;
    // Three replacements in 100 characters give 3 × 1200 / 100 = 36. The result is capped at 98,
    // and the lower bound of 1 prevents a division by zero for empty text, which gives 0.
    const similarity_rate = Math.min(98, Math.round((changes * 1200) / Math.max(1, source.length)));
    return { text: replaceWords(source, synonyms), similarity_rate };
  }),
  '/api/ai-tools/sensitive-word/config': () => ({
    library_options: options({ common: '通用词库', ads: '广告法词库' }),
    platform_options: options(platforms).map((platform, index) => ({
      ...platform,
      icon: index ? picture('platformSign', { text: platform.name }) : null,
    })),
    industry_options: options({
      default: '通用',
      beauty: '美妆',
      health: '医疗健康',
      finance: '金融',
      food: '食品',
      education: '教育',
    }),
  }),
  '/api/ai-tools/sensitive-word/detect': slowly(({ text, library, industry }) => {
    // Reports null instead of an empty list when nothing is found.
    const found = findWords(String(text), library, industry);
    return { highlight_positions: found.length ? found : null };
  }),
  '/api/ai-tools/sensitive-word/ai-fix': slowly(({ text, sensitive_words }) => {
    // Goes through the known words rather than the requested ones, so unlisted words are ignored
    // and the order is that of the list.
    const words = Object.keys(listedWords).filter((word) =>
      (sensitive_words as string[]).includes(word),
    );
    // The first synonym is the replacement, the same one that the batch route suggests.
    const table = Object.fromEntries(words.map((word) => [word, synonymsOf(word)[0]]));
    return { fixed_text: replaceWords(String(text), table) };
  }),
  '/api/ai-tools/sensitive-word/synonyms': slowly(({ word }) => ({
    list: synonymsOf(String(word)),
  })),
  '/api/ai-tools/sensitive-word/synonyms-batch': slowly(({ words }) => ({
    list: (words as string[]).map((word) => ({ word, synonym: synonymsOf(word)[0] ?? '' })),
  })),
} satisfies Routes;
