import { randomUUID } from 'node:crypto';
import { createWriteStream } from 'node:fs';
import { rm } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { folders, resolvePhonePath } from './folder.ts';
import { copyUnderFreeName } from './freeName.ts';

/**
 * Saves a file that the user picked on the computer into a folder of the phone; responds with its
 * path.
 */
export async function receiveFile(
  request: IncomingMessage,
  response: ServerResponse,
  query: URLSearchParams,
): Promise<void> {
  const folder = await resolvePhonePath(query.get('folder') ?? '');
  const draft = join(folders.cacheDir, randomUUID());
  try {
    await pipeline(request, createWriteStream(draft));
    response.end(await copyUnderFreeName(draft, folder, query.get('name') ?? ''));
  } finally {
    await rm(draft, { force: true });
  }
}
