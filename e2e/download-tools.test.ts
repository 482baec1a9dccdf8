/*
 * These lines check that downloads, conversions and exports can overlap without disturbing each
 * other. A local server and a wrapper around FFmpeg hold chosen work halfway, and empty files in a
 * temporary folder signal between the wrapper and the test. A run leaves a file named after itself
 * when it starts waiting, and the file "open" releases everything. The test first waits until the
 * downloads are held, then exports and cancels in the app, and opens the gate last.
 */
import { once } from 'node:events';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { locators } from './support/locators.ts';
import { openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute, phoneOf } from './support/phone.ts';
import { exportAndLeave, ffmpeg, sizeOf } from './support/tools.ts';

/**
 * Serves media to download. Until `open` is called, one transfer and certain FFmpeg runs pause
 * halfway.
 */
async function serveGated() {
  const folder = mkdtempSync(join(tmpdir(), 'gated-'));
  const file = (name: string) => join(folder, name);
  // Expands to two generated inputs, a picture and a tone of 2 seconds each, so that the clip has
  // both a video and an audio stream.
  const sources = ['testsrc=s=320x180:r=5:d=2', 'sine=d=2'].flatMap((s) => [
    '-f',
    'lavfi',
    '-i',
    s,
  ]);
  ffmpeg(...sources, '-pix_fmt', 'yuv420p', file('clip.mp4'));
  ffmpeg('-i', file('clip.mp4'), '-c', 'copy', '-hls_playlist_type', 'vod', file('list.m3u8'));
  // The wrapper recognises a run by its arguments, leaves a marker and sleeps until "open" exists.
  // Then it replaces itself with the real program and passes the arguments on. Runs that match no
  // pattern start at once.
  writeFileSync(
    file('ffmpeg'),
    `#!/bin/sh
    case "$*" in *_mux_*) run=remux;; *.mp3*) run=convert;; *areverse*) run=export;; esac
    [ "$run" ] && touch "${folder}/$run" && until [ -e "${folder}/open" ]; do sleep 0.05; done
    exec "${process.env.FFMPEG_PATH || 'ffmpeg'}" "$@"`,
    { mode: 0o755 },
  );
  const rests: (() => void)[] = [];
  const server = createServer(({ url = '' }, response) => {
    const content = readFileSync(file(url.replace('/held', '')));
    // The header announces the full length but the last 10 bytes are kept back, so the client
    // cannot take the transfer for complete.
    response.writeHead(200, { 'content-length': content.length }).write(content.subarray(0, -10));
    const end = () => void response.end(content.subarray(-10));
    // Once the gate is open, even a held address is answered completely, which covers requests
    // that arrive late.
    if (url.startsWith('/held') && !existsSync(file('open'))) rests.push(end);
    else end();
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');
  // Held responses would keep their connections open, so these are closed explicitly.
  onTestFinished(() => {
    server.close().closeAllConnections();
    rmSync(folder, { recursive: true });
  });
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    program: file('ffmpeg'),
    untilHeld: (run: string) =>
      expect.poll(() => existsSync(file(run)), { timeout: 30_000 }).toBe(true),
    open() {
      writeFileSync(file('open'), '');
      for (const end of rests) end();
    },
  };
}

it('opens a finished download in a tool; other downloads continue during exports', async () => {
  const gate = await serveGated();
  const phone = await openOwnPhone({ user: '13800003406', env: { FFMPEG_PATH: gate.program } });
  onTestFinished(() => phone.close());
  const { page, folder } = phone;
  const { button } = locators(() => page);
  // The index becomes the uid, so the last record has 32 times the digit 3. Each record is spread
  // last, which lets it replace the default plugins.
  const records = [
    { title: 'finished', path: 'clip.mp4' },
    { title: 'plain', path: 'held/clip.mp4' },
    { title: 'playlist', path: 'list.m3u8' },
    { title: 'sound', path: 'clip.mp4', saveType: 'audio', plugins: ['videoToMP3', 'save'] },
  ].map(({ path, ...record }, index) => ({
    uid: `${index}`.repeat(32),
    uri: `${gate.address}/${path}`,
    type: 'video',
    duration: 2,
    status: 'paused',
    createTime: Date.now() / 1000,
    plugins: ['rename', 'save'],
    ...record,
  }));
  const { call, socket } = await phoneOf(page);
  await call('KeyValue', 'write', 'download-records', JSON.stringify(records));
  await call('KeyValue', 'write', 'download-settings', JSON.stringify({ threads: 5 }));
  socket.close();
  // The records were written behind the app's back, so it has to start again to load them.
  await page.reload();
  await page.getByRole('tab').first().waitFor();
  await openRoute(page, 'Download');
  await button('全部开始').click();
  // From here on, a merge and a conversion are certain to be in progress while the tools are used.
  await Promise.all([gate.untilHeld('remux'), gate.untilHeld('convert')]);

  await answerNext(page, 'permission', 'granted');
  await button('更多操作').click();
  await button('视频降重').click();
  await button(/^finished_.*\.mp4$/).click();
  await button('镜像').click();
  // This export completes while the gate is still closed, so it did not have to wait for the
  // downloads.
  expect((await exportAndLeave(phone)).map(sizeOf)).toEqual(['320×180']);

  const album = join(folder, 'DCIM/Camera');
  await openRoute(page, 'VideoReverse', { videoPath: join(album, readdirSync(album)[0]!) });
  await button('导出').click();
  // Without this, the tool might be left before its export has really begun.
  await gate.untilHeld('export');
  // Like a tapped notification: leaving the tool cancels its export.
  await openRoute(page, 'SourceParse');
  await button('导出').waitFor({ state: 'detached' });

  await button('下载管理').click();
  // Opening the gate only after the tool has gone ensures that the export was cancelled while
  // running, not after it had finished.
  gate.open();
  await expect.poll(() => page.getByText(/^下载成功/).count(), { timeout: 30_000 }).toBe(4);
  const videos = readdirSync(album).map((name) => sizeOf(join(album, name)));
  // Three downloads and the one export.
  expect(videos).toEqual(Array(4).fill('320×180'));
  // An interrupted conversion would keep the video and report success.
  expect(readdirSync(join(folder, 'Download/Tamble/音频'))).toEqual([`${'3'.repeat(32)}.mp3`]);
});
