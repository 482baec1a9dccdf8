/*
 * Follows an account through the Mine tab: feedback, login on another phone by a scanned code,
 * change of number, deletion and its withdrawal, logout and download settings. A second phone,
 * opened without a user, plays the device that wants to log in. The tests build on each other:
 * feedback sent in the first must still belong to the account after its number changed, and must
 * be hidden from the neighbour at the end.
 */
import { readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import encodeQR from 'qr';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { logIn, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute, phoneOf } from './support/phone.ts';

const [USER, NEIGHBOUR, NEW_NUMBER] = ['13800002101', '13800002102', '13800002103'];

let phone: OwnPhone;
let other: OwnPhone;
let page: Page;
beforeAll(async () => {
  // The phone first opens with the neighbour and is then logged in as USER. This way the
  // neighbour's number already has an account when a later test tries to bind it.
  [phone, other] = [
    await openOwnPhone({ user: NEIGHBOUR }),
    await openOwnPhone({ env: { PHONE_SERVICES: '0' } }),
  ];
  page = phone.page;
  await logIn(page, USER);
  await page.getByRole('tab', { name: '我的' }).click();
});
afterAll(async () => {
  await phone.close();
  await other.close();
});

const { button, text } = locators(() => page);
const otherPhone = locators(() => other.page);

/**
 * Enters a number and its code, on the login form as well as on the one for binding. The countdown
 * appears once the code has been requested, so nothing is submitted before that.
 */
async function enterCode(number: string, submit: string): Promise<void> {
  await page.getByPlaceholder('请输入手机号').fill(number);
  await button('获取验证码').click();
  await text(/后重新获取/).waitFor();
  await page.getByPlaceholder('请输入验证码').fill('1234');
  await button(submit).click();
}

it('sends feedback with two pictures, and replies to the response', async () => {
  await openRoute(page, 'Feedback', { initialContent: '转文字失败了\n任务编号 12345' });
  const picked = ['one.png', 'two.png'].map((fileName) => ({
    fileName,
    uri: `file://${join(phone.folder, 'cache', fileName)}`,
  }));
  // The files must exist in the phone's cache before the picker's answer names them. A screenshot
  // serves as a real picture for the upload.
  for (const { uri } of picked) writeFileSync(new URL(uri), await page.screenshot());
  await answerNext(page, 'media', picked);
  await button('添加图片').click();
  await button('移除图片').waitFor();
  await button('提交反馈').click();
  await button('暂不开启').click();

  // The Mine tab requests the number of unread replies whenever it is opened.
  await expect
    .poll(
      async () => {
        // Each round opens the feedback page and goes back, which makes the tab ask again. Merely
        // waiting on the tab would never show the reply.
        await text('反馈意见').click();
        await button('返回').click();
        return page.getByLabel('有回复').count();
      },
      { timeout: 60_000 },
    )
    .toBe(1);
  await text('反馈意见').click();
  await button('反馈记录').click();
  await button('查看详情').click();
  await text('回复（1）').waitFor();
  await text('系统BUG').waitFor();
  // The second match exists only if both pictures were uploaded. Being attached is enough, since a
  // thumbnail need not be in view.
  await page.locator('img[src*="feedback"][src*="userdata"]').nth(1).waitFor({ state: 'attached' });
  await page.getByPlaceholder('输入回复内容...').fill('还是不行');
  await button('发送').click();
  await text('回复（2）').waitFor();
  await openRoute(page, 'Mine');
  // Opening the details has marked the reply as read, so the badge must be gone when the tab is
  // shown again.
  await page.getByLabel('有回复').waitFor({ state: 'detached' });
});

it('logs in another phone only after the user has confirmed', async () => {
  await openRoute(other.page, 'Login');
  await otherPhone.text('微信登录').click();
  await otherPhone.text('请先安装微信客户端').waitFor();
  await otherPhone.text('另一设备登录').click();
  const shown = other.page.getByTestId('login-code');
  await shown.locator('path').waitFor();
  // The code is kept as an image, because the same one is shown to the scanner twice.
  const code = await shown.screenshot();
  // Without a camera, the scanner takes a picture in its place.
  await page.evaluate('navigator.mediaDevices.getUserMedia = () => Promise.reject(new Error())');
  const show = (buffer: Buffer, mimeType = 'image/png') =>
    page.locator('input[type=file]').setInputFiles({ name: 'code', mimeType, buffer });

  await answerNext(page, 'permission', 'granted');
  await button('扫码登录').click();
  // A readable code with foreign content has to be turned down by the scanner, without ending the
  // scan.
  await show(Buffer.from(encodeQR('https://example.com', 'gif', { scale: 8 })), 'image/gif');
  await text('不是登录二维码').waitFor();
  await show(code);
  // Cancelling must not log the other phone in: it knows of the scan, but goes on waiting for a
  // confirmation.
  await button('取消').click();
  await otherPhone.text('已扫描，请在另一台设备上确认').waitFor();

  await button('扫码登录').click();
  await show(code);
  // The code that was scanned and cancelled cannot be used again. The other phone has to draw a
  // new one, which is why a fresh screenshot is taken below.
  await button('重新扫描').click();
  await otherPhone.text('点击刷新').click();
  await otherPhone.text('二维码已失效').waitFor({ state: 'hidden' });
  await shown.locator('path').waitFor();
  await show(await shown.screenshot());
  await button('确认登录').click();
  await otherPhone.text('登录成功').waitFor();
  await other.page.getByRole('tab', { name: '我的' }).click();
  // Both phones must show the same id, which proves that the other one is in this very account and
  // not merely logged in.
  await otherPhone.text((await text(/^TambleID/).textContent())!).waitFor();
});

it("changes the account's phone number, deletes the account and revokes that", async () => {
  // The id is the identity of the account. It is compared at the end, since a newly created
  // account could have the same phone number but not the same id.
  const id = await text(/^TambleID/).textContent();
  await text('管理绑定信息、退出与注销账号').click();
  await text('138****2101').click();
  // A number that belongs to another account is refused, and the old one stays bound, as the next
  // tap on it shows.
  await enterCode(NEIGHBOUR, '确认绑定');
  await text('该手机号已绑定其他账号').waitFor();
  await button('返回').click();
  await text('138****2101').click();
  await enterCode(NEW_NUMBER, '确认绑定');
  await text('138****2103').waitFor();

  await text('注销账号').click();
  await button('申请注销').click();
  await button('确认注销').click();
  await text('登陆/注册').click();
  await enterCode(NEW_NUMBER, '登录');
  // Logging in with the number of an account that is being deleted offers to withdraw the
  // deletion. After that, an ordinary login must lead to the old id.
  await button('放弃注销').click();
  await button('我知道了').click();
  await logIn(page, NEW_NUMBER);
  await text(id!).waitFor();
});

it('hides the feedback of the previous account', async () => {
  await openRoute(page, 'FeedbackRecords');
  // Makes sure that there are records to hide. Without this, the empty list of the neighbour would
  // prove nothing.
  await button('查看详情').waitFor();
  await openRoute(page, 'Mine');
  await text('管理绑定信息、退出与注销账号').click();
  await button('退出登录').click();
  await button('退出').click();
  await text('登陆/注册').click();
  await enterCode(NEIGHBOUR, '登录');
  await text('登录成功').waitFor();
  await openRoute(page, 'FeedbackRecords');
  await text('暂无反馈记录哦').waitFor();
});

it('names downloads by the rule in the settings', async () => {
  await openRoute(page, 'Download');
  await button('下载设置').click();
  await text('文件命名规则').click();
  await text('按MD5命名').click();
  await text('命名示例').waitFor({ state: 'hidden' });
  await openRoute(page, 'SourceParse');
  const { call, socket } = await phoneOf(page);
  await call('System', 'writeClipboard', 'https://v.qiantan.example.com/ok/noodles/');
  socket.close();
  await button('一键提取').click();
  await answerNext(page, 'permission', 'granted');
  await page.getByRole('button', { name: /^保存\(\d+P\)$/ }).click();
  // Expects exactly one file, named by at least 20 hex digits. The download may take a while, so
  // the folder is polled.
  await expect
    .poll(() => readdirSync(join(phone.folder, 'DCIM/Camera')), { timeout: 60_000 })
    .toEqual([expect.stringMatching(/^[\da-f]{20,}.*\.mp4$/)]);
});
