/*
 * These tests resume downloads from the list in the app, one that succeeds and one that fails. The
 * setup writes two paused records into the phone's storage and reloads the page, so that the app
 * finds them as if left from an earlier start. Both tests then work on the same open list, each in
 * its own row. The first must close the dialog it opened, since the second continues on that page.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { phoneOf } from './support/phone.ts';

const media = `http://localhost:${process.env.SERVER_PORT}/media`;
/** Downloads that an earlier start of the app left unfinished. */
const records = [
  { title: '小橘到家了', uri: `${media}/slow/kitten-480.mp4` },
  { title: '不在了的视频', uri: `${media}/gone/kitten-480.mp4` },
].map((record, index) => ({
  ...record,
  uid: `${index}`.repeat(32),
  type: 'video',
  duration: 8,
  status: 'paused',
  createTime: Math.floor(Date.now() / 1000),
  plugins: ['rename', 'save'],
}));

let phone: OwnPhone;
let page: Page;
beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  const { call, socket } = await phoneOf(page);
  await call('KeyValue', 'write', 'download-records', JSON.stringify(records));
  socket.close();
  await page.reload();
  await page.getByRole('tab', { name: '素材提取' }).click();
  await page.getByRole('button', { name: '下载管理' }).click();
});
afterAll(() => phone.close());

/**
 * The exact match on the title keeps the buttons and texts of one download apart from those of the
 * other.
 */
const row = (title: string) =>
  page.getByTestId('download').filter({ has: page.getByText(title, { exact: true }) });

it('saves a video to the album after pausing and resuming', async () => {
  const video = row('小橘到家了');
  const button = (name: string) => video.getByRole('button', { name, exact: true });
  // While the bar has no value, the attribute is null and counts as 0, so polling simply goes on.
  const progress = async () =>
    Number(await video.getByRole('progressbar').getAttribute('aria-valuenow'));
  await button('继续').click();
  await expect.poll(progress).toBeGreaterThan(10);
  await video.getByText(/^下载中\.\.\. .+\/s$/).waitFor();
  await button('暂停').click();
  await video.getByText('已暂停').waitFor();
  // One more progress event may be pending.
  const standsStill = async () => {
    // Compares the value with that of one second later. A late event spoils only one round,
    // because the poll repeats until nothing changes.
    const rest = await progress();
    await page.waitForTimeout(1000);
    return (await progress()) === rest;
  };
  await expect.poll(standsStill).toBe(true);
  await button('继续').click();
  // The click also waits for the rest of the slow transfer, hence the long timeout.
  await video.getByText('下载成功 去相册查看').click({ timeout: 40_000 });
  await page.getByText(/^小橘到家了_\d+_000000\.mp4$/).waitFor();
  // Several close buttons may match, and the last in document order is pressed.
  await page.getByRole('button', { name: '关闭', exact: true }).last().click();
});

it('shows why a download has failed', async () => {
  const video = row('不在了的视频');
  await video.getByRole('button', { name: '继续' }).click();
  await video.getByText('下载失败 查看失败原因').click();
  await page.getByText('下载出现小问题').waitFor();
  expect(await page.getByText('HTTP 404').count()).toBe(2);
  await page.getByRole('button', { name: '联系客服' }).click();
  await page.getByText('客服', { exact: true }).waitFor();
});
