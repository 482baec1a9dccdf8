/*
 * These tests produce a dubbing and follow it from the editor to the saved files. The setup logs
 * in on the phone, and its token lets the test compare the server's record with what was chosen on
 * the screen. After that, the sound and the video are saved and measured with ffprobe. The second
 * test changes the account on the same phone, which by then has a record of the first.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { localServer, logIn, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';
import { scriptEditorOf } from './support/scriptEditor.ts';

let phone: OwnPhone;
let page: Page;
let token: string;

const { button } = locators(() => page);
async function press(...names: string[]) {
  for (const name of names) await button(name).click();
}
/**
 * Each material has a button of the same name, so the title decides which one is pressed.
 */
const use = (title: string) =>
  page
    .getByTestId('material')
    .filter({ hasText: title })
    .getByRole('button', { name: '使用' })
    .click();

/** `by` is a fraction of the whole range. */
async function dragHandle(side: 'start' | 'end', by: number) {
  // Moves the handle relative to where it is now, not to a fixed place: 0.4 means 40% of the
  // waveform's width to the right, and a negative value goes left.
  const handle = page.getByTestId(`cutter-${side}`);
  const { width } = (await page.getByTestId('waveform').boundingBox())!;
  await handle.hover();
  const box = (await handle.boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(box.x + box.width / 2 + by * width, box.y + box.height / 2, { steps: 4 });
  await page.mouse.up();
}

/**
 * Finds the one saved file with this ending and reads its streams and length. More than one match
 * fails, which also reveals a file that was saved twice.
 */
function probe(folder: string, ending: string) {
  const files = readdirSync(join(phone.folder, folder), { recursive: true, encoding: 'utf8' });
  const saved = files.filter((name) => name.endsWith(ending) && /peiyin|[\da-f]{32}/.test(name));
  expect(saved).toHaveLength(1);
  const asked = ['-show_entries', 'stream=codec_type:format=duration', '-of', 'csv=p=0'];
  const lines = execFileSync('ffprobe', [
    '-v',
    'error',
    ...asked,
    join(phone.folder, folder, saved[0]!),
  ])
    .toString()
    .trim()
    .split('\n');
  // ffprobe prints a line for each stream and the duration last. From "video", "audio" and "12.3",
  // `pop` takes 12.3 and leaves the streams.
  return { seconds: Number(lines.pop()), streams: lines };
}

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  token = await logIn(page, '13800001914');
  await page.getByRole('tab', { name: '配音' }).click();
});
afterAll(() => phone.close());

it('dubs with an effect and trimmed music, and saves the result as sound and video', async () => {
  const editor = scriptEditorOf(page);
  await editor.root.click();
  await page.keyboard.insertText('有人来了');
  await press('插入音效');
  await use('门铃');
  await press('确定使用');
  await editor.root.getByText('门铃').waitFor();

  await editor.root.click({ position: { x: 4, y: 4 } });
  await press('背景音乐', '选取背景音乐');
  await use('晴天出门');
  await dragHandle('start', 0.3);
  // Moves the end so far left that no usable length remains, which confirming must reject. The
  // sheet stays open, and the later drag to the right makes the range valid.
  await dragHandle('end', -0.8);
  await press('确定使用');
  await page.getByText('请选择有效的使用长度').waitFor();
  await dragHandle('end', 0.4);
  // A second tap must not reach the next sheet.
  await button('确定使用').dblclick({ delay: 30 });
  await press('保存配置', '生成配音');

  await page.getByText('背景音乐：晴天出门').waitFor();
  // The record must contain the effect as a mark behind the text, and the trimmed range of the
  // music, from 9 to 19.
  const { data } = await localServer().call<{ list: object[] }>('/api/peiyin/record/list', {
    token,
  });
  expect(data.list).toMatchObject([
    {
      text: expect.stringMatching(/^有人来了\[s=e]d=102#n=门铃#vl=100#bt=0ms#et=2500ms/),
      peiyin_config: { background: { bg_start_time: 9, bg_end_time: 19 } },
    },
  ]);

  await page.getByTestId('waveform').waitFor();
  await press('播放', '暂停');
  // Without the permission, saving to the album is refused with an explanation, while saving as a
  // file still works.
  await answerNext(page, 'permission', 'denied');
  await press('保存到相册');
  await page.getByText('需要相册权限才能保存').waitFor();
  await press('存文件');
  await page.getByText('已保存为 WAV').waitFor();
  await press('知道了');
  await answerNext(page, 'permission', 'granted');
  // An earlier tap would count as a repetition of the rejected one.
  await page.waitForTimeout(1000);
  // The double tap must result in one video only, which `probe` checks.
  await button('保存到相册').dblclick();
  await page.getByText('已保存为 MP4').waitFor();
  await press('知道了');
  const [sound, video] = [probe('Download', '.wav'), probe('DCIM', '.mp4')];
  expect([sound.streams, video.streams]).toEqual([['audio'], ['video', 'audio']]);
  expect(sound.seconds).toBeGreaterThan(3);
  // With 0 digits, the two lengths may differ by less than half a second.
  expect(video.seconds).toBeCloseTo(sound.seconds, 0);

  await press('去配音');
  await page.getByText('0/10000', { exact: true }).waitFor();
  // Dubbing again from the record has to bring back the effect's mark, not just the words.
  await press('配音记录', '详情', '重新配音');
  await editor.root.getByText('门铃').waitFor();
});

it('hides the records of the previous account', async () => {
  // The new account has no dubbings, so the list must show its empty state although the phone and
  // page are the same.
  await logIn(page, '13800001915');
  await openRoute(page, 'DubbingRecords');
  await page.getByText('配音记录会在这里展示').waitFor();
});
