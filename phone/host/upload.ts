import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import http from 'node:http';
import https from 'node:https';
import { pipeline } from 'node:stream/promises';
import { locate } from './addresses.ts';
import { fail } from './fail.ts';
import { throttle } from './throttle.ts';

interface Target {
  bucket: string;
  objectKey: string;
}

/**
 * The URL of an object in the storage of the app's server, which also issues the upload
 * credentials.
 */
export const objectUrl = ({ bucket, objectKey }: Target): string =>
  `${process.env.API_URL}/oss/${[bucket, ...objectKey.split('/')].map(encodeURIComponent).join('/')}`;

export interface Upload extends Target {
  file: string;
  accessKey: string;
  securityToken: string;
  onProgress(sent: number, total: number): void;
}

/** Resolves once the object is stored. */
export async function upload({ file, onProgress, ...order }: Upload): Promise<void> {
  const path = await locate(file);
  const { size } = await stat(path);
  const url = new URL(objectUrl(order));
  const { request } = url.protocol === 'https:' ? https : http;
  const report = throttle(200, onProgress);
  const headers = {
    'content-length': size,
    'x-access-key': order.accessKey,
    'x-security-token': order.securityToken,
  };
  const status = await new Promise<number>((resolve, reject) => {
    const sending = request(url, { method: 'PUT', headers }, (answer) => {
      answer.resume();
      resolve(answer.statusCode!);
    });
    sending.setTimeout(30_000, () => sending.destroy(fail('ETIMEDOUT', 'The storage is silent')));
    sending.on('error', reject);
    let sent = 0;
    const content = createReadStream(path, { highWaterMark: 1 << 18 });
    content.on('data', (chunk) => {
      sent += chunk.length;
      report(sent, size);
    });
    // If the storage refuses, it responds before it has read everything, which breaks the pipeline.
    pipeline(content, sending).catch(reject);
  });
  if (status < 200 || status > 299) throw fail(`HTTP_${status}`, `HTTP ${status}`);
  onProgress(size, size);
}
