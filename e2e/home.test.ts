/*
 * Checks Home on a phone with a logged-in user: its cached start without network, choosing a voice
 * from it, and searching for materials to save. The first two tests watch the page, while the last
 * reads the phone's folder on disk to see which files arrived. One page serves them all, so each
 * test starts on the screen where the one before it ended.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';

let phone: OwnPhone;
let page: Page;
const { button } = locators(() => page);
const filesIn = (folder: string) => readdirSync(join(phone.folder, folder)).sort();

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800002001' });
  page = phone.page;
});
afterAll(() => phone.close());

it('shows the cached Home with the favourites after a start without network', async () => {
  await button('管理').click();
  await button('网页嗅探').click();
  await button('保存').click();
  // Requests to the phone's http paths fail from here on, so whatever the reloaded page shows must
  // come from its cache. The page itself still loads, as its address does not match the pattern.
  await page.route('**/phone/*/http*', (route) => route.abort());
  await page.reload();
  const card = page.getByText('我的收藏', { exact: true }).locator('../..');
  await card.getByText('网页嗅探').waitFor();
  // The routes belong to the shared page. Left in place, they would cut off the network for the
  // following tests too.
  await page.unrouteAll();
});

it('selects a voice from Home even after another was chosen in dubbing', async () => {
  // Finds the dubbing screen with a given voice. Home may stay in the document and also contains
  // the name, so blocks with 配同款 are excluded. Of the nested blocks that match, first() takes the
  // outermost.
  const dubbingWith = (name: string) =>
    page
      .locator('div', {
        has: page.getByRole('button', { name: '更换' }),
        hasText: name,
        hasNotText: '配同款',
      })
      .first();
  async function tapVoiceOnHome() {
    await page.getByRole('button', { name: '大壮 配同款' }).getByText('配同款').click();
    await dubbingWith('大壮').waitFor();
  }
  const goHome = () => page.getByRole('tab', { name: '首页' }).click();

  await tapVoiceOnHome();
  await button('更换').click();
  await page.getByText('知夏', { exact: true }).filter({ visible: true }).last().click();
  await dubbingWith('知夏').waitFor();
  await goHome();
  // The same voice is tapped a second time after 知夏 replaced it. This fails if Home's choice is
  // ignored because it equals Home's previous one.
  await tapVoiceOnHome();
  await goHome();
});

it('finds and saves a material of each type', async () => {
  await button('搜索').click();
  async function open(title: string) {
    await page.getByPlaceholder('搜索功能名称').fill(title);
    await page.keyboard.press('Enter');
    await button('素材').click();
    await button(title).click();
  }
  async function save(name: string) {
    await button(name).click();
    await page.getByText('保存成功').waitFor();
    // The message must vanish before the next save. Otherwise the next wait would be satisfied by
    // the old message, and the files could be counted too early.
    await page.getByText('保存成功').waitFor({ state: 'hidden' });
  }

  for (const title of ['小橘到家了', '湖面倒影']) {
    await open(title);
    if (title === '湖面倒影') await button('自动去重').click();
    await save('保存到相册');
    await button('关闭').click();
  }
  await open('晴天出门');
  await save('保存音频');
  await save('保存到相册');

  // Replaces the 32 hex digits in each name, so that md5_ followed by such digits and .jpg becomes
  // md5_id.jpg. Names are sorted before this, and hex digits come before the letter m, so the
  // expected order holds for all ids.
  const album = filesIn('DCIM/Camera').map((name) => name.replace(/[\da-f]{32}/, 'id'));
  expect(album).toEqual(['id.mp4', 'id.mp4', 'md5_id.jpg']);
  expect(filesIn('Download/Tamble/音频')).toEqual([expect.stringMatching(/^sound-\d+\.mp3$/)]);
}, 90_000);
