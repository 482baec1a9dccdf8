/*
 * Copies share texts with links to the clipboard and follows what the app extracts from them: a
 * video, a gallery and an author's works. The setup logs in, answers the permission request and
 * selects the extraction tab, on which all tests then work. Most tests begin with acceptOffer, and
 * saved files are checked in the phone's album folder. That folder fills up from test to test, so
 * counts are taken relative to its earlier size.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { logIn, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, phoneOf } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;
beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  await logIn(page, '13800004321');
  await answerNext(page, 'permission', 'granted');
  await page.getByRole('tab', { name: '素材提取' }).click();
});
afterAll(() => phone.close());

const { button } = locators(() => page);
const album = () => readdirSync(join(phone.folder, 'DCIM/Camera'));

/** Waits until the album contains that many new files. */
async function saves(count: number, save: () => Promise<void>): Promise<void> {
  // Has to be read before the save starts, or files that arrive quickly would be missed.
  const before = album().length;
  await save();
  await expect.poll(() => album().length - before, { timeout: 40_000 }).toBe(count);
}

/**
 * Wraps the link in words, so the app has to find it within a longer text.
 */
const share = (link: string) => `复制打开浅滩，看看这个作品 ${link} 复制此链接，直接观看！`;

async function copyElsewhere(text: string): Promise<void> {
  // Writes through a separate connection to the phone, so the text does not come from the app's
  // own page. The socket is needed for this one call only.
  const { call, socket } = await phoneOf(page);
  await call('System', 'writeClipboard', text);
  socket.close();
}

async function acceptOffer(link: string): Promise<void> {
  await copyElsewhere(share(link));
  await page.getByText('要提取该素材吗？').waitFor();
  await button('一键提取').click();
}

it('offers a copied link, and saves its video in the selected quality', async () => {
  await acceptOffer('https://v.qiantan.example.com/slow/noodles/');
  await page.getByText('清晰度设置').click();
  await page.getByText('360P', { exact: true }).click();
  await button('确定').click();
  await button('保存(360P)').click();
  await button('关闭').click();
  // Matches 1% to 99% but neither 0% nor 100%, so the progress must be seen while the download is
  // still running.
  await page.getByText(/^保存中\.\.\.[1-9]\d?%$/).waitFor();
  await page.getByText('已保存至相册').waitFor();
  expect(album()).toContainEqual(expect.stringMatching(/^十分钟就能上桌.*\.mp4$/));
});

it('sends a gallery to the download manager', async () => {
  await acceptOffer('https://www.zhiyuan.example.com/ok/camping');
  await saves(9, async () => {
    await button('保存(9)').click();
    await page.getByTestId('download-flight').waitFor();
  });
});

it("loads an author's works page by page and saves the selected ones", async () => {
  await acceptOffer('https://www.qiantan.example.com/ok/user/xiaoman');
  await page.getByText('共 20 个，选中 20 个').waitFor();
  await button('展开').click();
  // The second page adds 20 works and the third only 6, after which no more are offered. New works
  // are selected as they arrive.
  for (const total of [40, 46]) {
    await button('点击加载更多数据').click();
    await page.getByText(`共 ${total} 个，选中 ${total} 个`).waitFor();
  }
  await page.getByText('没有更多数据了').waitFor();
  // Everything is selected already, so this click clears the selection; the last work alone is
  // then ticked, which gives the 1 in the save button.
  await button('全选').click();
  await page.getByRole('checkbox', { name: '选择' }).last().click();
  await saves(1, () => button('保存（1）').click());
  await button('回到顶部').click();
});

it('keeps its results without network, and restores its tabs at the next start', async () => {
  // The query makes the link differ from the one copied in the test before.
  await acceptOffer('https://www.qiantan.example.com/ok/user/xiaoman?again');
  await page.getByText('共 20 个，选中 20 个').waitFor();
  await page.route('**/http', (route) => route.abort());
  await button('提取素材').click();
  await page.getByText('网络异常，请重试').waitFor();
  await page.getByText('共 20 个，选中 20 个').waitFor();
  // The block on requests belongs to the page and outlasts the reload, so the tabs are restored
  // without those requests.
  await page.reload();
  await page.getByTestId('source_parse_profile').click();
  await button('粘贴主页链接').waitFor();
});
