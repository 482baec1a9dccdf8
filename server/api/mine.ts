/*
 * Maps five read-only paths to sample data; the two help lookups take an argument from the
 * request, the others return an imported value as it is.
 */
import type { Routes } from '../host/routes.ts';
import { findQuestions, helpTabs, questionsOf } from '../samples/help.ts';
import { mine, platformSupport } from '../samples/mine.ts';

export default {
  '/api/tamble/mine/info': () => mine,
  '/api/tamble/help/tab': () => helpTabs,
  '/api/tamble/help/info': ({ cid }) => questionsOf(cid),
  '/api/tamble/help/search': ({ keyword }) => findQuestions(keyword),
  '/api/tamble/platform-support/config': () => platformSupport,
} satisfies Routes;
