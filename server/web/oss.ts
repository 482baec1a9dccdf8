/*
 * Imitates an object store on the local disk. locate maps the URL to a file within the folder of a
 * known bucket. A PUT needs credentials that canWrite accepts for this bucket; other methods are
 * answered as reads.
 */
import { createWriteStream, existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { canWrite, storage } from '../host/credentials.ts';
import { sendFile } from '../host/files.ts';
import { folder } from '../host/folder.ts';
import type { Handler } from './handler.ts';

const buckets = Object.values(storage).map(({ bucket }) => bucket);
/**
 * Together with the process id, gives simultaneous uploads of the same key different temporary
 * files.
 */
let uploads = 0;

/** Returns the path of an object, or null for an unknown bucket or a key outside of it. */
function locate(pathname: string): { bucket: string; path: string } | null {
  const [, , bucket = '', ...rest] = decodeURIComponent(pathname).split('/');
  if (!buckets.includes(bucket)) return null;
  const home = folder(`oss/${bucket}`);
  const path = join(home, ...rest);
  // join has resolved any `..` by now, so a key that climbs out of the bucket no longer starts
  // with `home`. The separator also excludes a sibling folder whose name merely begins like the
  // bucket's.
  return path.startsWith(home + sep) && !path.includes('\0') ? { bucket, path } : null;
}

/** Object storage: PUT and GET of /oss/<bucket>/<key> */
export const oss: Handler = async (request, response, { pathname }) => {
  const refuse = (status: number) => void response.writeHead(status).end();
  const object = locate(pathname);
  if (!object) return refuse(404);
  if (request.method !== 'PUT') {
    return existsSync(object.path) ? sendFile(request, response, object.path) : refuse(404);
  }
  const { 'x-access-key': key, 'x-security-token': token } = request.headers;
  if (!canWrite(String(key), String(token), object.bucket)) return refuse(403);
  const unfinished = join(folder('oss/unfinished'), `${process.pid}-${++uploads}`);
  try {
    // Rejects when the upload breaks off, so the rename is skipped and an earlier object stays as
    // it was.
    await pipeline(request, createWriteStream(unfinished));
    mkdirSync(dirname(object.path), { recursive: true });
    renameSync(unfinished, object.path);
  } finally {
    // After a successful rename there is nothing left to delete, which `force` tolerates.
    rmSync(unfinished, { force: true });
  }
  response.end();
};
