/*
 * Drives the Android build through whole tasks: logging in and saving, an open sheet, trimming,
 * and finally every route. All tests share one phone, and `afterEach` empties its error list and
 * leaves the screen, so that each starts clean. The order matters: the trimming has to come before
 * other tools are opened. `savedBy` wraps any step that saves, and finds the new file by comparing
 * the album before and after.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { links } from '../server/samples/links.ts';
import { openAndroid } from './support/android/openAndroid.ts';
import { makeMedia, paramsOf, routes } from './support/everyRoute.ts';
import { ffmpeg, lengthOf } from './support/tools.ts';

let phone: Awaited<ReturnType<typeof openAndroid>>;
// A build takes minutes on a busy machine.
beforeAll(async () => {
  phone = await openAndroid();
}, 600_000);
afterEach(() => {
  phone.errors.length = 0;
  return phone.leave();
});
// `phone` is still undefined if the build or the start failed, and closing it then would hide the
// real error.
afterAll(() => phone?.close());

/** Returns the file that `save` adds to the album. */
async function savedBy(save: () => Promise<void>): Promise<string> {
  const album = join(phone.folder, 'DCIM/Camera');
  // The names of unfinished files start with a dot.
  const list = () => readdirSync(album).filter((name) => !name.startsWith('.'));
  // Has to be read before `save` runs, or the new file would count as an old one.
  const before = list();
  await save();
  // Gives undefined until a new name turns up, which keeps `until` asking.
  const added = () => list().find((name) => !before.includes(name));
  return join(album, await phone.until(added, 'Nothing was saved'));
}

it('logs in, and saves the video of a copied link', async () => {
  await phone.tap('我的');
  await phone.tap('登陆/注册');
  await phone.type('请输入手机号', '13800005301');
  await phone.tap('获取验证码');
  await phone.find('验证码已发送');
  await phone.type('请输入验证码', '1234');
  await phone.tap('登录');
  await phone.find('登录成功');

  await phone.call('System', 'writeClipboard', links.video.text);
  await phone.tap('首页');
  await phone.tap('单链接提取');
  await phone.tap('一键提取');
  expect(await savedBy(() => phone.tap('保存到相册'))).toMatch(/mp4$/);
  expect(phone.errors).toEqual([]);
});

it('hides an open sheet while another screen is shown', async () => {
  await phone.tap('配音');
  await phone.tap('背景音乐');
  await phone.find('选择音乐');
  await phone.open('Feedback');
  // The sheet has to be out of sight here but still open: the `关闭` tapped after leaving belongs to
  // it.
  expect(phone.see('选择音乐')).toBeUndefined();
  await phone.leave();
  await phone.tap('关闭');
});

// Before all other tools: MobX takes the fields of the first one for those of all.
it('trims a video to where its handle was dragged', async () => {
  const videoPath = join(phone.folder, 'DCIM/Camera/8s.mp4');
  ffmpeg('-f', 'lavfi', '-i', 'testsrc2=s=96x128:d=8', '-pix_fmt', 'yuv420p', videoPath);
  await phone.open('VideoClipTime', { videoPath });
  await phone.drag('trim-end', -150);
  // With 0 digits `toBeCloseTo` accepts less than half a second of difference, so 3.9 to 4.9. The
  // source lasts 8 seconds, so an untrimmed video fails.
  expect(lengthOf(await savedBy(() => phone.tap('导出')))).toBeCloseTo(4.4, 0);
});

it('opens every route, and leaves it by the back key', async () => {
  const media = makeMedia(phone.folder);
  const faults: string[] = [];
  for (const route of routes) {
    await phone.open(route, paramsOf(route, media));
    if (phone.see(/页面出错了|页面加载失败|请求失败-404/)) faults.push(`${route}: not drawn`);
    // `splice(0)` empties the list while reading it, so that an error is booked to the route that
    // raised it. Faults are gathered rather than thrown, and one run names all broken routes.
    faults.push(...phone.errors.splice(0).map((error) => `${route}: ${error}`));
    await phone.leave();
  }
  expect(faults).toEqual([]);
});
