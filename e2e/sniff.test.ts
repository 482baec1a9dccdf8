/*
 * Opens web pages of a small local site inside the app's built-in browser and checks how it
 * handles focus, media, links and errors. The setup generates a clip and a segmented stream with
 * ffmpeg, starts the server, and only then opens the phone, because every address needs the
 * server's port. Pages come from the table of markup, media from a temporary folder, and a few
 * paths have answers of their own. The tests share one browser screen and its list of found media,
 * so their order matters.
 */
import { execFileSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;
/**
 * Stays empty until the server listens. The pages are functions so that they read it on each
 * request and not when the table is built.
 */
let origin = '';
const folder = mkdtempSync(join(tmpdir(), 'sniff-'));
const site = () => page.frameLocator('iframe[title="网页"]');
const { button } = locators(() => page);
const field = () => page.getByPlaceholder('about:blank');
const open = (path: string) => openRoute(page, 'Sniff', { url: origin + path });

const video = '<video src="/clip.mp4" controls></video>';
const pages: Record<string, () => string> = {
  '/thief': () => `<p>thief</p><input><script>
    setInterval(() => { window.focus(); document.querySelector('input').focus(); }, 50);
    addEventListener('keydown', ({ key }) => fetch('/key?' + key));</script>`,
  '/form': () => '<input>',
  '/embeds': () => `<iframe src="${origin}/player"></iframe>`,
  '/player': () => video,
  '/login': () => `<form method="post" action="${origin}/login"><button>登录</button></form>`,
  '/member': () => video,
  '/later': () => '<p>arrived</p><button onclick="history.back()">返回</button>',
  '/stream': () => `<script>(async () => {
    for (const name of ['master.m3u8', 'sound.m3u8', 'picture.m3u8', 'init_sound.mp4', 'init_picture.mp4', 'picture0.m4s'])
      await (await fetch('/' + name)).blob();
    document.write('<p>buffered</p>');
  })()</script>`,
};
const keys: string[] = [];

const server = createServer(({ url = '', method, headers }, response) => {
  const path = url.split('?')[0]!;
  // Records each key press that a page reports. The push returns the new length, which serves as
  // the body of the answer.
  if (path === '/key') return void response.end(`${keys.push(url)}`);
  // Adds a question mark to each new address, from /loop to /loop? to /loop??, while the path
  // before the first one stays /loop. The redirects thus never come to an end.
  if (path === '/loop') return void response.writeHead(302, { location: `${url}?` }).end();
  // Is a page of its own that moves on at once through its refresh header, unlike a redirect,
  // which shows no page.
  if (path === '/moves')
    return void response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8', refresh: '0; url=/later' })
      .end('<p>moves');
  if (path === '/login' && method === 'POST') {
    // Status 303 turns the POST of the form into a GET of /member, and the cookie is what lets
    // that page be shown.
    return void response.writeHead(303, { location: '/member', 'set-cookie': 'in=1' }).end();
  }
  // Without the cookie /member is treated like a file; none has that name, so reading it fails and
  // the answer is 404.
  const isMissing = path === '/member' && !headers.cookie;
  if (pages[path] && !isMissing)
    return void response
      .writeHead(200, { 'content-type': 'text/html; charset=utf-8' })
      .end(pages[path]());
  try {
    const types = { m3u8: 'application/vnd.apple.mpegurl', mp4: 'video/mp4', m4s: 'video/mp4' };
    const type = Object.entries(types).find(([ending]) => path.endsWith(ending))?.[1] ?? '';
    const file = readFileSync(join(folder, path));
    response.writeHead(200, { 'content-type': type, 'content-length': file.length });
    // A HEAD request gets the same type and length as a GET, but no body.
    response.end(method === 'HEAD' ? undefined : file);
  } catch {
    response.writeHead(404).end();
  }
});

beforeAll(async () => {
  const source = '-v error -f lavfi -i testsrc2=s=64x48:d=2 -f lavfi -i sine=d=2'.split(' ');
  const make = (...args: string[]) => execFileSync('ffmpeg', [...source, ...args], { cwd: folder });
  make('clip.mp4');
  // Splits picture and sound into two playlists that share the group a, below one master playlist.
  // Neither playlist alone gives a complete video.
  make(
    ...[
      '-map',
      '0',
      '-map',
      '1',
      '-f',
      'hls',
      '-hls_segment_type',
      'fmp4',
      '-master_pl_name',
      'master.m3u8',
    ],
    ...['-hls_fmp4_init_filename', 'init_%v.mp4'],
    ...['-var_stream_map', 'a:0,agroup:a,name:sound v:0,agroup:a,name:picture', '%v.m3u8'],
  );
  // Port 0 lets the system choose a free port, which can be read only after the server listens.
  await once(server.listen(0, '127.0.0.1'), 'listening');
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  phone = await openOwnPhone();
  page = phone.page;
});
afterAll(async () => {
  await phone.close();
  // Closing the server alone would wait for connections that are still open, so these are cut as
  // well.
  server.close().closeAllConnections();
  rmSync(folder, { recursive: true });
});

it.each([
  ['the address field', undefined, 'about:blank'],
  ['a login above it', 'Login', '请输入手机号'],
  ['a form above it', 'Feedback', /^请在此输入/],
])('no page receives the keys typed into %s', async (_, route, placeholder) => {
  // The route in the query gives each case an address of its own.
  await open(`/thief?${route}`);
  await site().getByText('thief').waitFor();
  if (route) await openRoute(page, route);
  const target = page.getByPlaceholder(placeholder).last();
  await target.click();
  // The notice only has to exist, as a form may lie above the page and cover it.
  await site().getByText('网页已停止').waitFor({ state: 'attached' });
  // Eleven keys with 30 ms between them take about 330 ms, while the page grabs the focus every 50
  // ms. It would get several chances to catch a key.
  await page.keyboard.type('13800001234', { delay: 30 });
  expect([await target.inputValue(), keys]).toEqual(['13800001234', []]);
  await target.blur();
});

it('a page keeps the focus after a tap', async () => {
  await open('/form');
  await field().click();
  await site().getByRole('textbox').click();
  await page.keyboard.type('mine');
  expect(await site().getByRole('textbox').inputValue()).toBe('mine');
});

it.each(['/embeds', '/login'])(
  'finds the video behind %s, whose markup names the site in full',
  async (path) => {
    await open(path);
    if (path === '/login') await site().getByRole('button').click();
    await page.getByText('0 个图片、1 个视频、0 个音频').waitFor();
  },
);

// Expects the video found by the tests above besides the stream, so it depends on their having
// run.
it('lists a segmented stream as one video, and saves it with its sound', async () => {
  await open('/stream');
  await site().getByText('buffered').waitFor();
  // The one of the pages before is still listed.
  await page.getByText('0 个图片、2 个视频、0 个音频').waitFor();
  await button('点击获取素材').click();
  await button('全选').click();
  await answerNext(page, 'permission', 'granted');
  await button('下载').click();
  const album = join(phone.folder, 'DCIM/Camera');
  // Leaves out names that begin with a dot, so only visible files count towards the two expected
  // ones.
  const saved = () => readdirSync(album).filter((name) => name[0] !== '.');
  await expect.poll(saved, { timeout: 60_000 }).toHaveLength(2);
  const kinds = saved().map((name) =>
    execFileSync(
      'ffprobe',
      ['-v', 'error', '-show_entries', 'stream=codec_type', '-of', 'csv=p=0', name],
      { cwd: album, encoding: 'utf8' },
    )
      .split('\n')
      .filter(Boolean)
      .sort(),
  );
  // Both files must hold sound and picture; the kinds are sorted, so the order of the streams does
  // not matter.
  expect(kinds).toEqual([
    ['audio', 'video'],
    ['audio', 'video'],
  ]);
  await page.keyboard.press('Escape');
});

it('follows links and redirects, and shows an error if a page cannot be loaded', async () => {
  await open('/player');
  await open('/moves');
  await site().getByText('arrived').waitFor();
  // Going back has to reach /player with its video. Stopping at /moves would only lead forward to
  // /later again.
  await site().getByRole('button', { name: '返回' }).click();
  await site().locator('video').waitFor();
  await open('/loop');
  await site().getByText('网页无法打开').waitFor();
  await open('/later');
  await site().getByText('arrived').waitFor();
  // Text that is no address has to end in the same error as the endless redirect.
  await field().fill('你好 世界');
  await field().press('Enter');
  await site().getByText('网页无法打开').waitFor();
});
