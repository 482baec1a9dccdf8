import type { IncomingMessage, ServerResponse } from 'node:http';
import { media } from './media.ts';
import { oss } from './oss.ts';
import { pages } from './pages.ts';
import { pictures } from './pictures.ts';
import { start } from './start.ts';

export type Place = (
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
) => void | Promise<void>;

/** What is served in the clear, by the first part of the path. */
export const places: Record<string, Place> = { '': start, media, oss, pages, pictures };
