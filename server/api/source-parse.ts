/*
 * Extracts the source that a request's content refers to and adds what the app shows next. For a
 * signed-in caller, parse awaits the extraction, derives an outcome from the content and lets it
 * decide on a reward and a dialog. The single and the batch path share that function, and the
 * other routes answer from sample data.
 */
import { extract, isHomepage } from '../extraction/extract.ts';
import { caller } from '../host/accounts.ts';
import { reward } from '../host/credits.ts';
import { outcomeOf } from '../host/outcomes.ts';
import type { Params, Routes } from '../host/routes.ts';
import { picture } from '../pictures/picture.ts';
import { categories } from '../samples/authors.ts';
import { dialogs, rewards } from '../samples/dialogs.ts';
import { extractionConfiguration, tips } from '../samples/extraction.ts';
import { toolsAfterDownload } from '../samples/tools.ts';

const parse = async (params: Params) => {
  const account = caller(params);
  // Awaited before the outcome is used, so an extraction that throws earns no credits.
  const source_info = await extract(params);
  const outcome = outcomeOf(String(params.content));
  const won = rewards[outcome];
  // Has to run before the dialog is built, which takes account.credits as it stands after the
  // reward.
  if (won) reward(account, won.amount, won.title);
  // The dialog of a reward wins over the plain one. If the outcome has neither, the spread adds
  // nothing and only source_info remains.
  return { source_info, ...(won?.dialog(account.credits) ?? dialogs[outcome]) };
};

/**
 * Categories are offered for homepages alone; any other content gets an empty object instead of an
 * error.
 */
export default {
  '/api/source-parse/config': () => extractionConfiguration,
  '/api/source-parse/tip-config': () => tips,
  '/api/source-parse/mix': parse,
  '/api/source-parse/batch': parse,
  '/api/source-parse/profile/category/list': ({ content }) =>
    isHomepage(content)
      ? {
          category_info: {
            category_list: categories,
            platform_type: 'qiantan',
            icon: picture('tool', { text: '浅滩' }),
          },
        }
      : {},
  '/api/source-parse/recommend/tools': ({ tool_type }) => ({
    recommend_tools: toolsAfterDownload(String(tool_type)),
  }),
} satisfies Routes;
