/*
 * Runs the screens that generate images against a local server, from picking a photo to the saved
 * covers and the exported workbook. `submit` settles how the next task ends and then starts it,
 * and `filesIn` looks into the phone's folder for what the app wrote. The tests share one phone,
 * one user and the photo made before them, and the file ends with a form that can't load at first.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { read, utils } from '@e965/xlsx';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { localServer, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';
import { ffmpeg, sizeOf } from './support/tools.ts';

const user = '13800003030';
let phone: OwnPhone;
let page: Page;

const { button, text } = locators(() => page);
const shown = (words: string) => text(words).waitFor();
/**
 * Gives paths rather than bare names, so that the results can be opened directly. A folder that
 * does not exist makes it throw.
 */
const filesIn = (folder: string, prefix: string) =>
  readdirSync(join(phone.folder, folder))
    .filter((name) => name.startsWith(prefix))
    .map((name) => join(phone.folder, folder, name));

/**
 * The server has to know the end before the click creates the task. `instant` succeeds at once,
 * `fail` fails, and `never` leaves the task running. The account is that of the phone's user.
 */
async function submit(end: string) {
  await fetch(`${localServer().address}/next-task`, {
    method: 'POST',
    body: `account=${user}&end=${end}`,
  });
  await button('提交生成').click();
}

beforeAll(async () => {
  phone = await openOwnPhone({ user });
  page = phone.page;
  // Both form tests pick this picture by its name, `photo.jpg`.
  const photo = join(phone.folder, 'DCIM/Camera/photo.jpg');
  ffmpeg('-f', 'lavfi', '-i', 'testsrc2=s=320x240', '-frames:v', '1', photo);
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

it('generates a product post from a photo, saves its covers and exports the selection', async () => {
  await openRoute(page, 'TextCreateAiImageProduct');
  await button('选择本地图片').click();
  await button('photo.jpg').click();
  await button('16:9').click();
  await page.getByLabel('产品补充(选填)').fill('咖啡壶');
  await submit('instant');

  await page.getByRole('button', { name: '保存全部' }).first().click();
  await shown('已保存 4 张至相册');
  // Checks number and shape at once: four files, each 960×540, which is the 16:9 chosen in the
  // form.
  expect(filesIn('DCIM/Camera', 'ai_detail_').map(sizeOf)).toEqual(Array(4).fill('960×540'));

  await page.getByRole('checkbox', { name: '封面图 2' }).click();
  await page.getByText('送礼不踩雷').click();
  await button('#开箱').click();
  await button('导出当前选择').click();
  await button('取消').click();
  const [workbook] = filesIn('Download/Tamble/文字/图文导出', 'AI产品图文_');
  const { Sheets } = read(readFileSync(workbook!));
  // `toMatchObject` allows further columns but wants exactly one row, so a second exported post
  // would fail here.
  expect(utils.sheet_to_json(Sheets.发布内容!)).toMatchObject([
    {
      标题: '送礼不踩雷，选咖啡壶就对了',
      话题: '#开箱',
      图片数量: 5,
      图片链接: expect.stringContaining('cover-2.jpg'),
      画面比例: '16:9',
    },
  ]);
});

// Needs two tasks in the history, one failed and one that never ends, since only the running one
// may be counted in the badge.
it('prefills the form from a failed task, and counts a running one', async () => {
  await openRoute(page, 'TextCreateAiImageYijuhuagaitu');
  await button('选择本地图片').click();
  await button('photo.jpg').click();
  const description = page.getByLabel('自定义描述');
  await description.fill('换成白色背景');
  await submit('fail');
  await button('我知道了').click();

  // A text other than that of the failed task. Otherwise the check at the end could not tell a
  // prefilled form from one left as it was.
  await description.fill('加一只猫');
  await submit('never');
  const badge = button('历史记录').getByText('1');
  await badge.waitFor();
  await button('稍后查看').click();
  await badge.waitFor({ state: 'detached' });
  await button('历史记录').click();
  await shown('生成处理中…');
  await button('重新生成').click();
  // The form still held `加一只猫`, so this value can only come from the failed task. It is polled
  // because the form is filled some time after the click.
  await expect.poll(() => description.inputValue()).toBe('换成白色背景');
  await badge.waitFor();
});

it('loads the form on retry after a network failure', async () => {
  // Set before the route opens, so that the very first request for the form already fails.
  await page.route('**/phone/*/http*', (route) => route.abort());
  await openRoute(page, 'TextCreateAiImageDuibiao');
  await shown('暂无配置，请稍后重试');
  // Has to come before the click, or the retry would be aborted too.
  await page.unrouteAll();
  await button('重新加载').click();
  await shown('你想创作的平台风格');
});
