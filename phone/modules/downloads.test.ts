// @vitest-environment node
import { randomBytes } from 'node:crypto';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { serveWithFaults } from '../testing/files.ts';
import { connect, startPhone } from '../testing/phone.ts';

vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
/**
 * 4,000,008 bytes. Because nearly all are random, a piece stored at a wrong offset shows up when
 * files are compared.
 */
const content = Buffer.concat([Buffer.alloc(8), randomBytes(4_000_000)]);
let phone: Awaited<ReturnType<typeof startPhone>>;
let work: string;
beforeAll(async () => {
  phone = await startPhone(folder);
  work = join(phone.boot.constants.FileSystem!.cacheDir as string, 'work');
  await phone.call('RNOkDownload', 'register', work);
});
afterAll(async () => {
  await phone.kill();
  rmSync(folder, { recursive: true });
});

/**
 * All tests share one phone and one growing list of events, so each download needs its own uid.
 */
const reports = (uid: string) =>
  phone.events.filter(({ event, data }) => event === 'okdownload_event' && data.uid === uid);
/**
 * Reports without a causeName, such as infoReady, become an empty list and vanish. What remains
 * are the causes in their order of arrival.
 */
const causes = (uid: string) => reports(uid).flatMap(({ data }) => data.causeName ?? []);
const start = (uid: string, url: string) =>
  phone.call('RNOkDownload', 'start', { uid, url, fileName: `${uid}.mp4` });
/**
 * Compares the start of the name, so partial files named after the uid count too. No uid may be
 * the beginning of another.
 */
const leftOf = (uid: string) => readdirSync(work).filter((name) => name.startsWith(uid));

test('pauses and resumes a download, with throttled progress events', async () => {
  // At 4000 bytes per millisecond the file takes at least a second, which leaves time to pause it
  // midway.
  const server = await serveWithFaults(content, { speed: 4000, headers: { etag: '"a"' } });
  await start('paused', server.url);
  await expect.poll(() => server.sent).toBeGreaterThan(1_000_000);
  await phone.call('RNOkDownload', 'pause', 'paused');
  await expect.poll(() => causes('paused')).toEqual(['CANCELED']);
  await phone.call('RNOkDownload', 'resume', 'paused');
  await expect.poll(() => causes('paused')).toEqual(['CANCELED', 'COMPLETED']);
  expect(readFileSync(join(work, 'paused.mp4')).equals(content)).toBe(true);
  expect(leftOf('paused')).toEqual(['paused.mp4']);
  // Six digits or more mean an offset of at least 100,000: the last request continued from stored
  // bytes instead of starting over.
  expect(server.requests.at(-1)!.headers.range).toMatch(/^bytes=\d{6,}-/);
  expect(reports('paused')[0]!.data).toMatchObject({ type: 'infoReady', fileSize: content.length });
  // The server writes a whole response in 81 parts of up to 50,000 bytes, so one report for each
  // part would be far too many.
  expect(reports('paused').length).toBeLessThan(12);
  server.close();
});

test('removing a download deletes its files, even if it is started again at once', async () => {
  const server = await serveWithFaults(content, { speed: 4000 });
  await start('removed', server.url);
  await expect.poll(() => server.sent).toBeGreaterThan(500_000);
  // Not awaited, so the new start is sent while the removal may still be going on.
  void phone.call('RNOkDownload', 'remove', 'removed');
  // The server reads the speed once at the beginning of a request. The running response stays
  // slow, and the next one is sent at full speed.
  server.faults.speed = undefined;
  await start('removed', server.url);
  // The removed run may have reported a cause of its own, so the list is not compared as a whole.
  await expect.poll(() => causes('removed')).toContain('COMPLETED');
  expect(readFileSync(join(work, 'removed.mp4')).equals(content)).toBe(true);

  server.faults.speed = 4000;
  await start('gone', server.url);
  // Without a file on disk the removal below would have nothing to delete, and the test would
  // prove nothing.
  await expect.poll(() => leftOf('gone')).not.toEqual([]);
  await phone.call('RNOkDownload', 'remove', 'gone');
  expect(leftOf('gone')).toEqual([]);
  server.close();
});

test('emits the end of a download; an error status leaves no file', async () => {
  // The handler is used up by the first request, so x.mp4 gets the 404 and y.mp4 gets the file.
  const server = await serveWithFaults(content, {
    before: [(_, response) => response.writeHead(404).end('Not here')],
  });
  // Stays undefined until the event with this job number has arrived, which is what download polls
  // for.
  const end = (job: number) =>
    phone.events.find(({ event, data }) => event === 'file_download_end' && data.job === job)?.data;
  const download = async (name: string) => {
    const options = { url: server.url, toFile: join(work, name) };
    const job = await phone.call<number>('FileSystem', 'download', options);
    await expect.poll(() => end(job)).toBeDefined();
    return end(job);
  };
  expect(await download('x.mp4')).toMatchObject({ status: 404 });
  expect(existsSync(join(work, 'x.mp4'))).toBe(false);
  expect(await download('y.mp4')).toMatchObject({ status: 200, bytesWritten: content.length });
  expect(readFileSync(join(work, 'y.mp4')).equals(content)).toBe(true);
  server.close();
});

test('reads the size of a remote file by a HEAD request, and rejects an error page', async () => {
  // The error page has a length of 9, which would pass for the size of the file if the status were
  // ignored.
  const server = await serveWithFaults(content, {
    before: [(_, response) => response.writeHead(404, { 'content-length': 9 }).end()],
  });
  const size = () => phone.call('FileSystem', 'remoteSize', server.url);
  await expect(size()).rejects.toThrow('HTTP 404');
  expect(await size()).toBe(content.length);
  expect(server.requests.map(({ method }) => method)).toEqual(['HEAD', 'HEAD']);
  server.close();
});

test('downloads stop with the app, and resume at its next start', async () => {
  // At 700 bytes per millisecond the whole file takes more than 5 seconds, so the connection
  // closes in the middle of it.
  const server = await serveWithFaults(content, { speed: 700, headers: { etag: '"a"' } });
  await start('left', server.url);
  await expect.poll(() => server.sent).toBeGreaterThan(1_000_000);
  phone.socket.close();
  // The file server sees its connection break, which shows that the phone gave up the transfer
  // itself and not just its reports.
  await expect.poll(() => server.requests[0]!.socket.destroyed).toBe(true);
  expect(server.sent).toBeLessThan(content.length);

  server.faults.speed = undefined;
  const port = Number(new URL(phone.address).port);
  // Replaces socket, events and call in the same object, so the helpers above use the new
  // connection. The list of events starts empty, hence a single COMPLETED below.
  Object.assign(phone, await connect(port, phone.boot.key));
  await start('left', server.url);
  await expect.poll(() => causes('left')).toEqual(['COMPLETED']);
  expect(readFileSync(join(work, 'left.mp4')).equals(content)).toBe(true);
  // Counts the bytes of both requests. More than 1,000,000 had left before the break, in parts of
  // 50,000, so starting again from zero would give at least 1.26.
  expect(server.sent / content.length).toBeLessThan(1.2);
  server.close();
});
