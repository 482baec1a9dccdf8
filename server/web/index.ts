import type { IncomingMessage, ServerResponse } from 'node:http';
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

export type Handler = (
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
) => void | Promise<void>;

/** What is served in the clear, by the first part of the path. */
export const handlers: Record<string, Handler> = {
  '': start,
  media,
  oss,
  'next-task': nextTask,
  pages,
  pictures,
  results,
  sites,
  splash,
  tamble: cdn,
  voices: voiceSamples,
  wechat,
};
