import { isOwnForm } from '../host/guard.ts';
import type { Handler } from './handler.ts';
import { media } from './media.ts';
import { nextTask } from './nextTask.ts';
import { oss } from './oss.ts';
import { pages } from './pages.ts';
import { cdn, pictures } from './pictures.ts';
import { results } from './results.ts';
import { sites } from './sites.ts';
import { splash } from './splash.ts';
import { start } from './start.ts';
import { voiceSamples } from './voices.ts';
import { wechat } from './wechat.ts';

/** Rejects requests from other sites, because these handlers change the server's state. */
const ownForm =
  (handler: Handler): Handler =>
  (request, response, url) =>
    isOwnForm(request) ? handler(request, response, url) : void response.writeHead(403).end();

/** Handlers for unencrypted requests, keyed by the first part of the path. */
export const handlers: Record<string, Handler> = {
  '': start,
  media,
  oss,
  'next-task': ownForm(nextTask),
  pages,
  pictures,
  results,
  sites,
  splash: ownForm(splash),
  tamble: cdn,
  voices: voiceSamples,
  wechat: ownForm(wechat),
};
