/*
 * Defines the signature that the web handlers share; the URL arrives parsed.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';

export type Handler = (
  request: IncomingMessage,
  response: ServerResponse,
  url: URL,
) => void | Promise<void>;
