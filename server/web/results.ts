/*
 * Serves files from the results folder and answers 404 for other paths.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { sendFile } from '../host/files.ts';
import { folder } from '../host/folder.ts';
import type { Handler } from './handler.ts';

/** Files created by tasks: /results/<task>/<file> */
export const results: Handler = async (request, response, { pathname }) => {
  // Only one folder and one file name can match, and the folder has no dots.
  const name = /^\/results\/(\w+\/[\w-]+\.\w+)$/.exec(pathname)?.[1];
  const path = name && join(folder('results'), name);
  if (path && existsSync(path)) await sendFile(request, response, path);
  else response.writeHead(404).end();
};
