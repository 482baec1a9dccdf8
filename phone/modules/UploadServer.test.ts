// @vitest-environment node
import { randomBytes } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { basename, dirname, join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { freePort } from '../../scripts/freePort.mjs';
import { startPhone } from '../testing/phone.ts';

vi.setConfig({ testTimeout: 20_000, hookTimeout: 20_000 });

const port = await freePort();
const address = `http://127.0.0.1:${port}`;
const home = mkdtempSync(join(tmpdir(), 'phone-'));
let phone: Awaited<ReturnType<typeof startPhone>>;
let folder: string;
beforeAll(async () => {
  phone = await startPhone(home);
  // The folder need not exist yet: start creates it, with its parents, before the server listens.
  folder = join(phone.boot.constants.FileSystem!.cacheDir as string, 'wifi-upload');
  const options = { port, folder, page: '<h1>上传</h1>', accept: ['.mp4', '.txt'] };
  await phone.call('UploadServer', 'start', options);
});
afterAll(async () => {
  await phone.kill();
  rmSync(home, { recursive: true });
});

/**
 * The text field in front makes the server get past a part that is no file. fetch derives the
 * content type and its boundary from the form, so headers holds just the extras of a test.
 */
const post = (content: Buffer, name: string, headers = {}) => {
  const body = new FormData();
  body.append('note', 'before the file');
  body.append('file', new Blob([new Uint8Array(content)]), name);
  return fetch(`${address}/upload`, { method: 'POST', body, headers });
};

test('stores uploads completely, under safe and unique names', async () => {
  // Contains bytes that look like the end of the file.
  const content = Buffer.concat([
    randomBytes(3_000_000),
    Buffer.from('\r\n------'),
    randomBytes(99),
  ]);
  // Quotes with Chinese characters, parent folders written with both kinds of slash, and the same
  // name twice, which must end in two files.
  const names = ['我的 "视频".mp4', '../../../escaped.mp4', '..\\..\\b.mp4', 'a.mp4', 'a.mp4'];
  for (const name of names) {
    const answer = await post(content, name);
    expect(answer.status, name).toBe(200);
    expect(await answer.json()).toMatchObject({ success: true, message: '上传成功' });
  }
  // The server emits the event once its response has finished, so the client may have read the
  // answer before the event arrives.
  await expect.poll(() => phone.events.length).toBe(names.length);
  const paths = phone.events.map(({ data }) => data.path as string);
  expect(new Set(paths).size).toBe(names.length);
  for (const path of paths) {
    expect(dirname(path)).toBe(folder);
    expect(readFileSync(path).equals(content)).toBe(true);
  }
  // Exact equality also proves that no temporary file stays beside the stored ones.
  expect(readdirSync(folder).sort()).toEqual(paths.map((path) => basename(path)).sort());
});

test('serves a single page and rejects all other requests', async () => {
  // Holds the uploads of the test above; the rejected ones below must leave this list unchanged.
  const before = readdirSync(folder);
  expect(await (await fetch(`${address}/`)).text()).toBe('<h1>上传</h1>');
  expect((await fetch(`${address}/../../etc/passwd`)).status).toBe(404);
  expect((await fetch(`${address}/upload`, { method: 'POST', body: 'no form' })).status).toBe(400);
  // With 2 MB the client may still be sending when the extension is refused. The server reads the
  // rest first, so that the 400 arrives instead of a broken connection.
  expect((await post(randomBytes(2_000_000), 'a.exe')).status).toBe(400);
  expect((await post(randomBytes(9), 'a.mp4', { origin: 'http://evil.example' })).status).toBe(403);
  // Announces 1,000,000 bytes, sends the start of a file with 4 bytes of content, and breaks the
  // connection after 200 ms. The error event of the request then resolves the promise.
  await new Promise((resolve) => {
    const type = 'multipart/form-data; boundary=x';
    const headers = { 'content-type': type, 'content-length': 1e6 };
    const sending = request(`${address}/upload`, { method: 'POST', headers }).on('error', resolve);
    sending.write(
      '--x\r\nContent-Disposition: form-data; name="file"; filename="half.mp4"\r\n\r\nhalf',
    );
    setTimeout(() => sending.destroy(new Error('gone')), 200);
  });
  // The server notices the broken connection later than the client does, so the removal of the
  // half file is polled.
  await expect.poll(() => readdirSync(folder)).toEqual(before);
  await phone.call('UploadServer', 'stop');
  await expect(fetch(address)).rejects.toThrow();
});
