/*
 * Serves generated media files, with the first part after /media/ deciding how the server behaves:
 * `gone` gives 404, `guarded` demands a certain Referer and `slow` throttles the download. The
 * handler has mediaFile provide the file, checks that it exists and passes it to sendFile.
 */
import { statSync } from 'node:fs';
import { join } from 'node:path';
import { Transform } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import { requiredHeaders } from '../extraction/media.ts';
import { sendFile } from '../host/files.ts';
import { mediaFile } from '../media/make.ts';
import type { Handler } from './handler.ts';

const slowSeconds = 15;

/** Throttles a download so that any file takes about 15 seconds. */
function throttleDownload(size: number): Transform {
  return new Transform({
    async transform(chunk: Buffer, _encoding, done) {
      const step = 4096;
      // Stops pushing when the stream was destroyed during a wait, for example because the client
      // left.
      for (let at = 0; at < chunk.length && !this.destroyed; at += step) {
        this.push(chunk.subarray(at, at + step));
        // Each piece waits its share of the 15 seconds: 1,024,000 bytes make 250 pieces of 60 ms.
        await wait((slowSeconds * 1000 * step) / size);
      }
      done();
    },
  });
}

/** /media/<manner>/<file> or, for playlists, /media/<manner>/<folder>/<file> */
export const media: Handler = async (request, response, { pathname }) => {
  const [, , manner, name = '', part] = pathname.split('/');
  const refuse = (status: number) => void response.writeHead(status).end();
  if (manner === 'gone') return refuse(404);
  if (manner === 'guarded' && request.headers.referer !== requiredHeaders.Referer)
    return refuse(403);
  const made = await mediaFile(name);
  // A part must be one plain name with an extension, so `..` never reaches join.
  if (!made || (part && !/^\w+\.\w+$/.test(part))) return refuse(404);
  const path = part ? join(made, part) : made;
  const entry = statSync(path, { throwIfNoEntry: false });
  if (!entry?.isFile()) return refuse(404);
  await sendFile(request, response, path, manner === 'slow' ? [throttleDownload(entry.size)] : []);
};
