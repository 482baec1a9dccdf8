/*
 * Tests the capture tools end to end on one phone: sniffing a site, isolating foreign pages, the
 * float ball and forwarded posts. `beforeAll` fills `phone` and `page`, which the helpers read
 * when they are called, so they can be defined earlier. The tests share this page and its album;
 * each opens the screen it needs, and downloads are checked against a list of the album taken
 * beforehand. Answers to the phone's dialogs are prepared before the click that needs them.
 */
import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it, onTestFinished } from 'vitest';
import { locators } from './support/locators.ts';
import { localServer, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;
const { address } = localServer();
const { button } = locators(() => page);
const site = () => page.frameLocator('iframe[title="网页"]');
const copy = (text: string) => page.evaluate((text) => navigator.clipboard.writeText(text), text);

/** Returns a function that waits until the album contains that many new videos. */
function watchAlbum() {
  const album = () =>
    readdirSync(join(phone.folder, 'DCIM/Camera')).filter((name) => name[0] !== '.');
  // Read once, when `watchAlbum` is called, so the call has to come before the download starts.
  const old = album();
  // Turns each new file into its extension, so number and type are compared together: two new
  // videos give two ".mp4", and a new file of another type keeps the poll waiting.
  const gained = () => album().flatMap((name) => (old.includes(name) ? [] : extname(name)));
  return (count: number) =>
    expect.poll(gained, { timeout: 60_000 }).toEqual(Array(count).fill('.mp4'));
}

async function openTab(name: string): Promise<void> {
  await openRoute(page, 'SourceParse');
  // The picture's address holds the name encoded twice, where each percent sign has become %25: 视
  // is first %E8%A7%86, then %25E8%25A7%2586.
  const picture = page.locator(`img[src*="${encodeURIComponent(encodeURIComponent(name))}"]`);
  // Dispatching the event skips Playwright's checks for visibility and position, so a picture out
  // of view can be opened too.
  await picture.first().dispatchEvent('click');
}

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800003202' });
  page = phone.page;
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
});
afterAll(() => phone.close());

it('sniffs a site after a failed extraction, and saves the media to the album', async () => {
  const untilAlbumGains = watchAlbum();
  // Copied before opening the tab, which then offers the link automatically.
  await copy('https://v.qiantan.example.com/sniff/noodles/');
  await openTab('单链接提取');
  await button('一键提取').click();
  await button('我知道了').click();
  await page.getByText('3 个图片、1 个视频、1 个音频').waitFor();
  await site().getByText('直播回放').click();
  await site().getByText('已缓冲').waitFor();
  await site().getByText('小猫的午后').click();
  await site().getByText('开始播放').click();
  // Playing the replay and the other clip raises the videos from 1 to 3, while the other two
  // counts stay.
  await page.getByText('3 个图片、3 个视频、1 个音频').waitFor();

  await button('点击获取素材').click();
  await button('全选').click();
  await answerNext(page, 'permission', 'granted');
  // Two quick taps, after which three new videos are expected, not six.
  await button('下载').dblclick();
  await untilAlbumGains(3);
  // Closes the message after the first download.
  await page.keyboard.press('Escape');
});

it("isolates a foreign page from the app, the phone and other sites' logins", async () => {
  const app = new URL(page.url()).origin;
  // Plays a foreign site that tries to get in by redirects: one path leads to the app, another to
  // the site with the login, and the rest show a heading. Port 0 lets the system choose a free
  // one.
  const stranger = createServer((request, response) => {
    const location = { '/phone': `${app}/app`, '/members': `${address}/sites/members` }[
      request.url!
    ];
    if (location) response.writeHead(302, { location }).end();
    else response.writeHead(200, { 'content-type': 'text/html' }).end('<h1>stranger</h1>');
  }).listen(0, '127.0.0.1');
  // Connections kept alive would hold the server open after `close`, so they are ended as well.
  onTestFinished(() => void stranger.close().closeAllConnections());
  await once(stranger, 'listening');

  await openRoute(page, 'Sniff', { url: `${address}/sites/members` });
  await site().getByRole('button', { name: '登录' }).click();
  const members = await site()
    .getByText('欢迎回来')
    .evaluate(() => {
      // A mark in the site's storage, which has to outlast the visit to the foreign page and is
      // read again near the end.
      localStorage.kept = 'yes';
      return location.origin;
    });
  await openRoute(page, 'Sniff', {
    url: `http://127.0.0.1:${(stranger.address() as AddressInfo).port}/`,
  });
  const gained = await site()
    .getByText('stranger')
    .evaluate(async (_, members) => {
      // Collects messages sent to the foreign page, so that an answer from the other site's
      // clearing address would be noticed.
      const heard: unknown[] = [];
      addEventListener('message', ({ data }) => heard.push(data));
      const frame = (src: string) =>
        new Promise<HTMLIFrameElement>((loaded) => {
          const framed = Object.assign(document.createElement('iframe'), { src });
          document.body.appendChild(framed).addEventListener('load', () => loaded(framed));
        });
      const [framed] = await Promise.all([frame('/members'), frame(`${members}/.phone/clear`)]);
      // Tries to read the parent page, the framed login site and both redirect targets. Starting
      // from a resolved promise turns an error thrown at once into a rejection, which `allSettled`
      // can record.
      const tries = await Promise.allSettled([
        Promise.resolve().then(() => parent.document.title),
        Promise.resolve().then(() => framed.contentDocument!.title),
        ...['/phone', '/members'].map(async (path) => (await fetch(path)).text()),
      ]);
      return [...heard, ...tries.filter(({ status }) => status === 'fulfilled'), document.cookie];
    }, members);
  // The one entry is the page's cookie string. A message received or a successful try would add an
  // entry and fail the comparison.
  expect(gained).toEqual(['']);
  const framed = site().frameLocator('iframe[src="/members"]').locator('body');
  expect(await framed.textContent()).not.toContain('欢迎回来');
  await site()
    .locator('body')
    .evaluate(() => location.assign('/phone'));
  await site().getByText('网页无法打开').waitFor();
  // Submitting a form makes the frame leave the proxy.
  await button('上一页').click();
  // Starts listening before the form is sent, as the response could otherwise arrive unnoticed.
  const answer = page.waitForResponse(`${app}/app`);
  await site()
    .getByText('stranger')
    .evaluate((_, action) => {
      const form = Object.assign(document.createElement('form'), { method: 'POST', action });
      document.body.appendChild(form).submit();
    }, `${app}/app`);
  expect((await answer).status()).toBe(403);

  await openRoute(page, 'Sniff', { url: `${address}/sites/members` });
  const welcome = site().getByText('欢迎回来');
  expect(await welcome.evaluate(() => localStorage.kept)).toBe('yes');
  await button('浏览器设置').click();
  await button('清除所有网站数据和登录状态').click();
  // Being asked for a membership again shows that the clearing has also ended the login.
  await site().getByText('只对会员开放').waitFor();
  await page.keyboard.press('Escape');
});

it('the float ball downloads a copied link, survives a restart and hides on long press', async () => {
  await openTab('悬浮下载');
  const main = page.getByRole('switch', { name: '悬浮下载' });
  await main.click();
  await answerNext(page, 'permission', 'granted');
  await button('开启悬浮窗').click();
  await page.getByText('权限未开启').waitFor({ state: 'hidden' });
  // The switch is used a second time now that the permission is there.
  await main.click();
  await button('悬浮球').waitFor();
  // Without a link in the clipboard, the tab has none to offer after the reload.
  await copy('');
  await page.reload();
  await openTab('悬浮下载');
  await page.getByText('已开启').waitFor();

  const untilAlbumGains = watchAlbum();
  // The link stands within other words, so the ball has to pick it out of the text.
  await answerNext(page, 'clipboard', { text: '看看 https://v.qiantan.example.com/ok/kitten/' });
  await button('悬浮球').click();
  await untilAlbumGains(1);

  // Two ways to bring the hidden ball back, each tried after its own long press: the restore text
  // and the event of returning to the app.
  for (const showAgain of [
    () => page.getByText('点击恢复').click(),
    () => page.evaluate(`document.dispatchEvent(new Event('visibilitychange'))`),
  ]) {
    await button('悬浮球').hover();
    await page.mouse.down();
    // The mouse button stays down until the ball has gone, since an earlier release could count as
    // a tap.
    await button('悬浮球').waitFor({ state: 'detached' });
    await page.mouse.up();
    await showAgain();
    await button('悬浮球').waitFor();
  }
});

it('binds a WeChat account and saves forwarded posts', async () => {
  await openTab('视频号');
  // The whole label, the word with its digits, is what the account has to send as the code.
  const code = (await page.getByText(/^绑定\d+$/).textContent())!;
  const forward = (posts: string) =>
    fetch(`${address}/wechat`, { method: 'POST', body: new URLSearchParams({ code, posts }) });
  // Sent before the status is checked, so that the check can find the account bound.
  await forward('3');
  const untilAlbumGains = watchAlbum();
  await button('检查状态').click();
  await button('保存视频').waitFor();
  // One more post after the first three must appear as exactly one new entry when the list is
  // refreshed.
  await forward('1');
  await button('刷新数据').click();
  await page.getByText('本次刷新，新增1条数据').waitFor();
  await button('保存视频').click();
  await untilAlbumGains(1);
});
