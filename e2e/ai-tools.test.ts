/*
 * Tries two tools from the user's side: the check for forbidden words, and the chat that edits
 * media. Both tests share one phone with a logged-in user, but neither needs what the other leaves
 * behind. The chat test makes its own short video and looks at the phone's folder as well as the
 * screen, to see what was saved and that the source stayed untouched.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;
const { button } = locators(() => page);

/**
 * Picks the last text field, as the page can hold others before the chat's own.
 */
async function say(text: string) {
  await page.getByRole('textbox').last().fill(text);
  await button('发送').click();
}

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800002901' });
  page = phone.page;
});
afterAll(() => phone.close());

// The sample holds one word of each kind, `最好` and `免费`, so the counts and both kinds of
// replacement can be read off one sentence.
it('checks a text, replaces words, undoes that and returns the text', async () => {
  await openRoute(page, 'ForbidCheck', { initialText: '效果最好，免费领取' });
  await button('立即检测').click();
  await page.getByText('共查找到 1 个禁用词、1 个敏感词').waitFor();
  await button('批量修改').click();
  const editor = page.getByLabel('文案', { exact: true });
  await button('一键替换').click();
  await expect.poll(() => editor.inputValue()).toBe('效果很好，赠送领取');
  // Brings both words back; otherwise the pinyin replacement below would have nothing to turn into
  // `zuihao` and `mianfei`.
  await button('撤销').click();
  await button('拼音').click();
  await button('一键替换').click();
  await button('应用到原文').click();
  const input = page.getByPlaceholder('在这里输入或粘贴要检测的内容');
  await expect.poll(() => input.inputValue()).toBe('效果zuihao，mianfei领取');
  // Going back restores the text from before the replacement together with its result, without
  // another check being started.
  await button('上一篇').click();
  await expect.poll(() => input.inputValue()).toBe('效果最好，免费领取');
  await page.getByText('共查找到 1 个禁用词、1 个敏感词').waitFor();
});

it('makes a GIF of a video by chat, saves it, edits it further, and rejects a URL as input', async () => {
  const album = `${phone.folder}/DCIM/Camera`;
  mkdirSync(album, { recursive: true });
  // A generated test picture of one second, 160 by 120. The format `yuv420p` is the one players
  // commonly support.
  const source = [
    '-v',
    'error',
    '-f',
    'lavfi',
    '-i',
    'testsrc2=s=160x120:d=1',
    '-pix_fmt',
    'yuv420p',
  ];
  execFileSync(process.env.FFMPEG_PATH ?? 'ffmpeg', [...source, `${album}/clip.mp4`]);
  // Kept to compare byte by byte at the end, after the conversion, the rotation and the rejected
  // command.
  const original = readFileSync(`${album}/clip.mp4`);

  await openRoute(page, 'AiChat');
  await answerNext(page, 'permission', 'granted');
  await button('选择媒体').click();
  await page.getByLabel('clip.mp4').click();
  await button('确定(1/4)').click();
  await page.getByText('已选择 1 个文件').waitFor();
  await button('把视频转成GIF动图').click();
  await button('保存到相册').click();
  await page.getByText('已保存到相册').waitFor();
  expect(readdirSync(album).filter((name) => name.endsWith('.gif'))).toHaveLength(1);

  await say('旋转');
  // The source is 4:3 and lies flat; 270×360 is 3:4, so the size alone proves the quarter turn.
  await page.getByText('270×360').waitFor();
  await say('处理 http://localhost/a.mp4');
  await page.getByText('指令没有通过安全检查').waitFor();
  expect(readFileSync(`${album}/clip.mp4`).equals(original)).toBe(true);
});
