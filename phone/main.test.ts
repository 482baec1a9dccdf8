// @vitest-environment node
import { execFileSync, spawn } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { inflateSync } from 'node:zlib';
import { afterAll, afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import WebSocket from 'ws';
import { freePort } from '../scripts/freePort.mjs';
import type { MediaInformation } from '../src/platform/contracts/FFmpeg.ts';
import { readPicture } from './host/album/picture.ts';
import { serveWithFaults } from './testing/files.ts';
import { connect, startPhone } from './testing/phone.ts';

vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
let phone: Awaited<ReturnType<typeof startPhone>>;
beforeEach(async () => {
  phone = await startPhone(folder);
});
afterEach(() => phone.kill());
afterAll(() => rmSync(folder, { recursive: true }));

const cache = () => phone.boot.constants.FileSystem!.cacheDir as string;
const restart = async () => {
  await phone.kill();
  phone = await startPhone(folder);
};

test('only accepts connections from its own page', async () => {
  const { address, boot } = phone;
  const own = address.replace('http://', '');
  const media = `/phone/${boot.key}/media?uri=${cache()}`;
  const statusOf = (path: string, headers: Record<string, string>) =>
    new Promise((resolve) => {
      const sent = request(address + path, { headers }, (answer) => resolve(answer.statusCode));
      sent.on('error', resolve).end();
    });
  const socketStatus = (key: string, headers: Record<string, string>) =>
    new Promise((resolve) => {
      const socket = new WebSocket(`ws://${own}/phone/${key}/socket`, { headers });
      socket.on('open', () => resolve('open')).on('error', ({ message }) => resolve(message));
    });
  expect(await statusOf('/app', { host: 'evil.example' })).toBe(403);
  expect(await statusOf(media, { host: 'evil.example' })).toBe(403);
  expect(await statusOf(media, { origin: 'http://evil.example' })).toBe(403);
  expect(await statusOf(media, { origin: 'http://localhost:1' })).toBe(403);
  expect(await statusOf(media.replace(boot.key, 'x'.repeat(boot.key.length)), {})).toBe(403);
  expect(await statusOf(`/phone/${boot.key}/media?uri=/etc/passwd`, {})).toBe(403);

  const opened = async (site: string) => {
    const headers = { 'sec-fetch-dest': 'document', 'sec-fetch-site': site };
    return (await (await fetch(`${address}/app`, { headers })).text()).includes(boot.key);
  };
  const sites = ['none', 'same-origin', 'same-site', 'cross-site'];
  expect(await Promise.all(sites.map(opened))).toEqual([true, true, false, false]);

  const refused = /403|hang up/;
  expect(await socketStatus(boot.key, { origin: address })).toBe('open');
  expect(await socketStatus(boot.key, {})).toMatch(refused);
  expect(await socketStatus(boot.key, { origin: 'http://evil.example' })).toMatch(refused);
  expect(await socketStatus(boot.key, { origin: address, host: 'evil.example' })).toMatch(refused);
  expect(await socketStatus('wrong', { origin: address })).toMatch(refused);
});

test('keeps running after a failed call, an invalid frame and a lost page', async () => {
  await expect(phone.call('FileSystem', 'readText', '/etc/passwd')).rejects.toMatchObject({
    code: 'EACCES',
  });
  await expect(phone.call('FileSystem', 'constructor')).rejects.toMatchObject({ code: 'ABSENT' });
  await expect(phone.call('FileSystem', 'copy')).rejects.toThrow();
  phone.socket.send('{"id":');
  phone.socket.send(randomBytes(100));
  const lost = new WebSocket(phone.socket.url, { origin: phone.address });
  await once(lost, 'open');
  lost.send(JSON.stringify({ id: 1, module: 'System', method: 'localAddress', args: [] }));
  lost.terminate();
  const halfDone = request(`${phone.address}/phone/x/socket`, {
    headers: { connection: 'upgrade', upgrade: 'websocket', host: 'localhost' },
  });
  halfDone.on('error', () => {}).end();
  halfDone.destroy();
  expect(await phone.call('FileSystem', 'exists', cache())).toBe(true);
});

test('after being killed, it has all stored values and leaves no child process', async () => {
  const kept: string[] = [];
  const write = async (key: string) => {
    await phone.call('KeyValue', 'write', key, key.repeat(50), key.endsWith('7'));
    kept.push(key);
  };
  const movie = join(cache(), 'endless.mp4');
  const args = ['-re', '-f', 'lavfi', '-i', 'testsrc2', '-c:v', 'h264_mediacodec', '-y', movie];
  void phone.call('FFmpeg', 'run', 'endless', args);
  await expect.poll(() => phone.events.map((e) => e.event)).toContain('ffmpeg_statistics');
  for (let at = 0; at < 2000; at++) void write(`key ${at}`);
  await expect.poll(() => kept.length).toBeGreaterThan(200);
  await restart();
  const { values } = phone.boot.constants.KeyValue as { values: Record<string, string> };
  expect(kept.filter((key) => values[key] !== key.repeat(50))).toEqual([]);
  const commands = () => execFileSync('ps', ['-eo', 'args'], { encoding: 'utf8' });
  await expect.poll(commands).not.toContain(movie);
});

test('deletes leftover work files at the start, unless they are still needed', async () => {
  const stamp = 1_700_000_000_000;
  const kept = [`output_${stamp}_abc123.mp4`, `recording_${stamp}.m4a`, 'thumb_1.jpg'];
  const left = [
    `pip_video_${stamp}.mp4`,
    `output_${stamp}_def456.mp4`,
    'part_ab.mp4',
    `temp_media_${stamp}_1.mp4`,
  ];
  for (const name of [...kept, ...left])
    await phone.call('FileSystem', 'writeText', join(cache(), name), name);
  await phone.call('FileSystem', 'makeFolder', join(cache(), `crop_frames_${stamp}`));
  const waiting = JSON.stringify([{ uri: `file://${join(cache(), kept[0]!)}` }]);
  await phone.call('KeyValue', 'write', 'download-records', waiting);
  const saved = ['.unfinished-0123abcd-a.mp4', `part_${'0'.repeat(32)}.mp4`, 'part_2.mp4'];
  for (const name of saved) await phone.call('FileSystem', 'writeText', `Movies/${name}`, name);
  await restart();
  expect(await phone.call('FileSystem', 'list', 'Movies')).toMatchObject([{ name: 'part_2.mp4' }]);
  const found = await phone.call<{ name: string }[]>('FileSystem', 'list', cache());
  const names = found.map(({ name }) => name);
  expect(names.filter((name) => /_1|part/.test(name)).sort()).toEqual(kept);
});

test('a second phone in the same folder exits without changing anything', async () => {
  const copy = join(cache(), 'temp_video_1.mp4');
  await phone.call('FileSystem', 'writeText', copy, 'in use');
  const ports = [new URL(phone.address).port, `${await freePort()}`];
  await Promise.all(
    ports.map((PORT) => expect(startPhone(folder, { PORT })).rejects.toThrow('ended')),
  );
  expect(await phone.call('FileSystem', 'exists', copy)).toBe(true);
});

test('opening the app in a second page closes the first one', async () => {
  const open = () => connect(Number(new URL(phone.address).port), phone.boot.key, 'app');
  const told = (page: typeof phone | Awaited<ReturnType<typeof open>>) =>
    page.events.map(({ event }) => event);
  const older = await open();
  const newer = await open();
  await expect.poll(() => told(older)).toEqual(['exit']);
  expect(told(newer)).toEqual([]);
  older.socket.close();
  await expect.poll(() => told(newer)).toEqual(['restart']);
  expect(told(phone)).toEqual([]);
});

test('converts a video that browsers cannot play, and keeps the time before its start', async () => {
  const [old, copy] = [join(cache(), 'old.mp4'), join(cache(), 'copy.mkv')];
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=160x120:d=1', '-f', 'lavfi', '-i', 'sine=d=1'];
  const codecs = ['-c:v', 'mpeg4', '-c:a', 'libmp3lame', '-output_ts_offset', '1'];
  await phone.call('FFmpeg', 'run', 'old', [...source, ...codecs, '-y', old]);
  const { address, boot } = phone;
  const answer = await fetch(`${address}/phone/${boot.key}/media?uri=${old}&playable=1`);
  writeFileSync(copy, Buffer.from(await answer.arrayBuffer()));
  const found = await phone.call<MediaInformation>('FFmpeg', 'mediaInformation', copy);
  expect(found.streams.map(({ codec_name }) => codec_name)).toEqual(['h264', 'mp3']);
  expect(Number(found.format.start_time)).toBeCloseTo(1, 0);
});

/** A HEIC file with a red square of 16 pixels, and a blue picture twice as wide. */
const TWO_PHOTOS =
  'eNpjYGDQSCupLMhIzUxmAILczDRDEDs3MzENmc3AwHQ2N7UkkQECFDNScoqgbIaCzOQSBjTAV5BZkgtmMQGxRGZK' +
  'IkSJABCCgAKYTsjMyU9mBDJcHBhYGBghWpn+wlgM6kDdMDaM5mBghjCYVZDUsaCo44DipMzMvDSwKAsQiwI5qUwg' +
  'FUA1GWXJhgxIgmCHphdlpjCgqGTGppIFrpJxQmZBUQGQTsksSM4HCpQBVTszMhfAA0LuA8Ofvz9+MDDwMysAzZNw' +
  'YORh/P8fpICZYQKIACK5XUwOikBJLSdGRjSZBQqNrNNerZv17IGDw4EGkBCYaFECKmdzYTxYfLATaIlIZnFBKtRC' +
  'ByhGFhOA4YLMikxw2HFwcAxa1yrgcK1KZkEuLAEC45upkYmBiYm5hYGZqZWNgYWJvQMorpFZlJoGS4Mpmbnp4BTE' +
  'COexQOKUISwXkiKVNRjXswgJ9zz48fJQhv3dwD9RU7fM+1R3YbX2Y8/55RslJq38vwBD2bum6v0ZWxef/O2ArAwA' +
  'DaSeug==';

test('converts a HEIC photo for the browser, also if a chat app has renamed it', async () => {
  const heic = inflateSync(Buffer.from(TWO_PHOTOS, 'base64'));
  const [renamed, copy] = [join(cache(), 'chat.jpg'), join(cache(), 'photo.jpg')];
  writeFileSync(renamed, heic);
  const server = await serveWithFaults(heic);
  onTestFinished(() => server.close());
  for (const uri of [server.url, renamed]) {
    const query = new URLSearchParams({ uri });
    const answer = await fetch(`${phone.address}/phone/${phone.boot.key}/media?${query}`);
    writeFileSync(copy, Buffer.from(await answer.arrayBuffer()));
    expect(await readPicture(copy), uri).toEqual({ width: 16, height: 16 });
  }
});

test('opens a page with the name and password of its address, also after a redirect', async () => {
  const wanted = `Basic ${Buffer.from('名字:50%@').toString('base64')}`;
  const server = createServer(({ url, headers }, response) => {
    const isAllowed = headers.authorization === wanted;
    response.writeHead(!isAllowed ? 401 : url === '/' ? 302 : 200, { location: '/in' }).end(url);
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  onTestFinished(() => void server.close());
  const { port } = server.address() as AddressInfo;
  const site = `http://${encodeURIComponent('名字')}:50%%40@127.0.0.1:${port}/`;
  const options = { script: '', userAgent: '', appOrigin: phone.address };
  const { host } = new URL((await phone.call('SiteProxy', 'addressOf', site, options)) as string);
  const open = async (path: string) => {
    const headers = { host, 'sec-fetch-mode': 'navigate' };
    const [answer] = await once(request(phone.address + path, { headers }).end(), 'response');
    return [answer.statusCode, answer.headers.location];
  };
  expect([await open('/'), await open('/in')]).toEqual([
    [302, `http://${host}/in`],
    [200, undefined],
  ]);
});

test("a foreign playlist cannot read or write the phone's files", async () => {
  const server = await serveWithFaults(Buffer.from(`#EXTM3U\nfile://${cache()}/a.ts\nb.ts`));
  const here = `${phone.address}/phone/${phone.boot.key}`;
  const answer = await fetch(`${here}/media?${new URLSearchParams({ uri: server.url })}`);
  const [, local, remote] = (await answer.text()).split('\n');
  await server.close();
  expect(local).toBe('about:blank');
  expect(new URL(remote!, here).searchParams.get('uri')).toBe(new URL('b.ts', server.url).href);
  expect((await fetch(`${here}/file?folder=${cache()}&name=a.txt`)).status).toBe(404);
});

test('resumes a download after the phone was killed', async () => {
  const content = Buffer.concat([Buffer.alloc(8), randomBytes(8_000_000)]);
  const server = await serveWithFaults(content, { headers: { etag: '"a"' }, speed: 10_000 });
  const start = async () => {
    await phone.call('RNOkDownload', 'register', join(cache(), 'work'));
    const options = { uid: 'u', url: server.url, fileName: 'u.mp4' };
    expect(await phone.call('RNOkDownload', 'start', options)).toEqual({ taskId: 'u' });
  };
  await start();
  await expect.poll(() => server.sent).toBeGreaterThan(4_000_000);
  await restart();
  await start();
  const end = () => phone.events.find(({ data }) => data.type === 'taskEnd');
  await expect.poll(() => end()?.data.causeName).toBe('COMPLETED');
  expect(readFileSync(join(cache(), 'work/u.mp4')).equals(content)).toBe(true);
  expect(server.requests.at(-1)!.headers.range).toMatch(/^bytes=\d{6,}-/);
  server.close();
});

test.each(['at once', 'when it is ready'])('exits with its parent %s', async (moment) => {
  const child = spawn(process.execPath, ['--import', 'tsx', 'phone/main.ts'], {
    stdio: ['ignore', 'ignore', 'ignore', 'ipc'],
    env: { ...process.env, PHONE_DIR: join(folder, 'alone'), PORT: `${await freePort()}` },
  });
  const ended = once(child, 'exit');
  if (moment === 'when it is ready') await once(child, 'message');
  child.disconnect();
  await ended;
});
