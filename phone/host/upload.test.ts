// @vitest-environment node
import '../testing/folder.ts';
import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';
import { expect, test } from 'vitest';
import { folders } from './folder.ts';
import { objectUrl, upload } from './upload.ts';

test('uploads a complete file, and rejects if the storage refuses or disappears', async () => {
  const content = randomBytes(3_000_000);
  const file = join(folders.cacheDir, '图 1.png');
  writeFileSync(file, content);
  const stored = new Map<string, Buffer>();
  const server = createServer(async (request, response) => {
    const { 'x-access-key': key, 'x-security-token': token } = request.headers;
    if (token === 'lost') return request.socket.destroy();
    // Like a real storage, it rejects a request before reading all of it.
    if (`${key} ${token}` !== 'id token') return response.writeHead(403).end();
    stored.set(decodeURI(request.url!), await buffer(request));
    response.end();
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');
  process.env.API_URL = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  const sent: number[] = [];
  const order = {
    bucket: 'b',
    objectKey: 'userdata/图 #1.png',
    file: `file://${file}`,
    accessKey: 'id',
    securityToken: 'token',
    onProgress: (bytes: number) => void sent.push(bytes),
  };
  await upload(order);
  expect(stored.get('/oss/b/userdata/图 %231.png')?.equals(content)).toBe(true);
  expect(new URL(objectUrl(order)).hash).toBe('');
  expect(sent.at(-1)).toBe(content.length);
  for (const securityToken of ['wrong', 'lost']) {
    await expect(upload({ ...order, securityToken })).rejects.toThrow();
  }
  server.closeAllConnections();
  server.close();
});
