/*
 * Follows batch extraction from importing links to the exported workbook, in one phone page. The
 * tests depend on their order: the first imports a text file and clears the list again, the second
 * fills the list over Wi-Fi, and the third logs in and extracts those links. `fifty` feeds both
 * imports and fixes the counts that the last test expects. Files are checked directly in the
 * phone's folder.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { read, utils, write } from '@e965/xlsx';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openPage } from './support/browser.ts';
import { locators } from './support/locators.ts';
import { oneStory } from './support/oneStory.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext } from './support/phone.ts';

oneStory();
let phone: OwnPhone;
let page: Page;
beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  await page.getByRole('tab', { name: '素材提取' }).click();
  await page.getByTestId('source_parse_batch').click();
});
afterAll(() => phone.close());

const { button } = locators(() => page);
const filesIn = (folder: string) => readdirSync(join(phone.folder, folder));

/** The first word of the path determines the result of the extraction. */
const links = (count: number, path: string) =>
  Array.from({ length: count }, (_, n) => `https://v.qiantan.example.com/${path}/?n=${n}`);
/**
 * The numbering restarts in each group, but the paths differ, so all fifty links are distinct. 5 +
 * 40 of them succeed and 3 + 2 fail.
 */
const fifty = [
  ...links(5, 'ok/kitten'),
  ...links(3, 'fail/kitten'),
  ...links(2, 'error/kitten'),
  ...links(40, 'ok/poem'),
];

it('imports links from a file', async () => {
  const file = join(phone.folder, 'Download', 'links.txt');
  // The file has 52 lines with Windows line ends. The repeated link and the line that is no link
  // must be dropped for the import to report 50.
  writeFileSync(file, [...fifty, fifty[0], '不是链接'].join('\r\n'));
  await answerNext(page, 'documents', { uri: file });
  await button('更多方式').click();
  await page.getByText('本地文件').click();
  await page.getByText('已导入 50 条链接').waitFor();
  await button('删除第50个链接').click();
  await page.getByText('链接已删除').waitFor();
  // Empties the list, so that the 50 links reported by the next test come from its own upload.
  await button('清空').click();
  await button('删除').click();
});

it('imports a workbook from another device by Wi-Fi', async () => {
  await button('更多方式').click();
  await page.getByText('WIFI 局域网导入').click();
  const address = await page.getByText(/^http:/).textContent();
  // A second page plays the computer that opens the address shown on the phone.
  const computer = await openPage();
  await computer.goto(address!);
  // The MIME type is left empty, so only the name and the content tell what kind of file arrives.
  const send = (name: string, buffer: Buffer) =>
    computer.locator('input').setInputFiles({ name, mimeType: '', buffer });
  // A refused upload must leave the page usable, because the workbook is sent from it next.
  await send('程序.exe', Buffer.from('MZ'));
  await computer.getByText('✕ 上传失败 (400)').waitFor();

  const book = utils.book_new();
  // Puts the links in the second column, beside a number and below a header row, so the import has
  // to find them among other cells.
  const rows = fifty.map((link, index) => [index, link]);
  utils.book_append_sheet(book, utils.aoa_to_sheet([['序号', '链接'], ...rows]));
  await send('链接.xlsx', write(book, { type: 'buffer', bookType: 'xlsx' }));
  await computer.getByText('✓ 上传成功').waitFor();
  await page.getByText('已导入 50 条链接').waitFor();
  await page.getByText('复制网址').waitFor({ state: 'detached' });
  // Any HTTP response counts as true, and only a failed connection gives false. This waits until
  // the server has stopped after the import.
  await expect.poll(() => fetch(address!).then(Boolean, () => false)).toBe(false);
  // The refused file must not have been stored.
  expect(filesIn('cache/wifi-upload')).toEqual(['链接.xlsx']);
});

it('extracts all links, saves the results and exports the list', {
  timeout: 180_000,
}, async () => {
  // Without a login this tap leads to the login form, so the button is tapped again afterwards.
  await button('开始批量提取').click();
  await page.getByPlaceholder('请输入手机号').fill('13800002601');
  await button('获取验证码').click();
  await page.getByPlaceholder('请输入验证码').fill('1234');
  await button('登录').click();
  await page.getByText('登录成功').waitFor();
  await page.getByText('登录成功').waitFor({ state: 'detached' });

  await button('开始批量提取').click();
  await page.getByText('正在批量提取中').waitFor();
  await page.getByText('共 50 个，成功 45，失败 5').waitFor({ timeout: 90_000 });
  await page.getByText('正在批量提取中').waitFor({ state: 'detached' });

  await answerNext(page, 'permission', 'granted');
  await button('保存全部素材').click();
  // Saving continues after the click has returned, so the folder is polled until it holds ten
  // files.
  await expect.poll(() => filesIn('DCIM/Camera').length, { timeout: 40_000 }).toBe(10);

  await button('关闭').click();
  await answerNext(page, 'share', 'sharedAction');
  await button('导出').click();
  // The name contains a date and a time, so the file is found by its pattern.
  const findBook = () => filesIn('cache').find((name) => /^批量提取_\d{8}_\d{6}\.xlsx$/.test(name));
  await expect.poll(findBook).toBeTruthy();
  const book = read(readFileSync(join(phone.folder, 'cache', findBook()!)));
  // The header row supplies the keys of each object. The five failed links have no row.
  const rows = utils.sheet_to_json<Record<string, unknown>>(book.Sheets.素材数据!);
  expect(rows).toHaveLength(45);
  expect(rows[0]).toMatchObject({
    序号: 1,
    类型: 'video',
    视频链接: expect.stringMatching(/^http/),
  });
});
