/*
 * Drives the dubbing screens in one browser page against one phone: trying and choosing voices,
 * recognising a voice from a link, and cloning a voice from a recording. The tests share the page
 * and its login, so they must run in order. The last one logs in with a second number and expects
 * empty lists, which proves something only because the earlier tests left a favourite and a cloned
 * voice behind.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { localServer, logIn, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';
import { scriptEditorOf } from './support/scriptEditor.ts';

let phone: OwnPhone;
let page: Page;
let token: string;

/**
 * The locators receive a function because page is assigned only in beforeAll, after this line has
 * run.
 */
const { button, tab, text } = locators(() => page);

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  token = await logIn(page, '13800001901');
});
afterAll(() => phone.close());

it('plays one sample at a time, and passes a voice with its emotion to the editor', async () => {
  await openRoute(page, 'DubbingAnchor', { navigateToDubbing: true });
  await button('试听大壮').click();
  await button('试听陆白').click();
  // The label of the first voice has to come back once the second sample plays. If both kept
  // playing, this wait would time out.
  await button('试听大壮').waitFor();
  await button('收藏知夏').click();
  await tab('我的收藏').click();
  await button('知夏的情绪').click();
  await button('生气').click();
  await text('知夏').click();
  await button('更换').waitFor();
  // The emotion has to arrive in the editor along with the voice, so 生气 is looked for after 更换
  // shows that the editor is open.
  await text('生气').waitFor();
});

it('finds a voice by a link', async () => {
  await openRoute(page, 'DubbingRecognize', { tab: 0 });
  await page.getByText('示例链接', { exact: true }).first().click();
  await button('开始识别声音').click();
  await text('大鹏').click();
  await button('确认').click();
  await button('更换').waitFor();
  await text('大鹏').waitFor();
});

it('records, trims, clones and renames a voice, and dubs with it', async () => {
  await openRoute(page, 'Dubbing');
  await button('声音克隆页').click();
  await page.getByTestId('reading-text').getByText(/。/).waitFor();

  await answerNext(page, 'permission', 'granted');
  await button(/点击开始录音/).click();
  await button(/点我结束/).waitFor();
  // The text may have been replaced by a late response until now.
  const reading = await page.getByTestId('reading-text').innerText();
  // Duration of the recording. A shorter one is rejected.
  await page.waitForTimeout(7000);
  await button(/点我结束/).click();
  await button('裁剪录音').click();
  await text('裁剪范围').waitFor();
  await button('导出').click();
  await button('开始克隆').click();
  // Trimming and exporting must not swap the text that was read aloud, so it is compared with the
  // copy taken during the recording.
  expect(await page.getByTestId('reading-text').innerText()).toBe(reading);
  await page.getByRole('checkbox').click();
  await button('同意协议 开始克隆').click();
  await button('立即查看').click();

  await text('我的声音1').hover();
  const { x, y } = (await text('我的声音1').boundingBox())!;
  await page.mouse.down();
  // Dragging the row 100 pixels to the left uncovers its edit button. The x from before the swipe
  // is kept, to check later that the row has slid back.
  await page.mouse.move(x - 100, y, { steps: 8 });
  await page.mouse.up();
  await button('编辑').click();
  await page.getByPlaceholder('请输入主播名称').fill('早安电台');
  await button('保存').click();
  // The swiped row closes.
  await expect.poll(async () => (await text('早安电台').boundingBox())?.x).toBe(x);
  await button('去配音').click();

  await scriptEditorOf(page).root.click();
  await page.keyboard.insertText('你好');
  await button('收起键盘').click();
  await button('生成配音').click();
  // Asks the server rather than the screen. The token from the login in beforeAll selects the
  // account, and polling allows the dubbing task up to 30 seconds to finish.
  const records = async () =>
    (await localServer().call<{ list: object[] }>('/api/peiyin/record/list', { token })).data.list;
  await expect
    .poll(records, { timeout: 30_000 })
    .toMatchObject([
      { task_status: 1, voice_info: { voice_name: '早安电台', voice_type: 'clone' } },
    ]);
});

it('hides cloned voices of the previous account', async () => {
  await logIn(page, '13800001902');
  await openRoute(page, 'DubbingAnchor', { cateType: 'clone' });
  await text('还没有克隆好的主播哦').waitFor();
  await tab('我的收藏').click();
  await page.getByText('还没有收藏的主播哦~').waitFor();
});
