/*
 * Turns videos, a link and a screen recording into text, and checks what the user can do with it:
 * edit, export, draw a mind map, hand it over to dubbing and find it in the records. The tests
 * share a phone, a page and an account, and continue on each other's screens. Before a step whose
 * outcome matters, `nextTask` tells the server how that task should end. Exported files are then
 * read from the phone's folder and examined with ffmpeg and ffprobe, not just by their presence.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { links } from '../server/samples/links.ts';
import { locators } from './support/locators.ts';
import { oneStory } from './support/oneStory.ts';
import { localServer, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext } from './support/phone.ts';

oneStory();
const user = '13800009101';
let phone: OwnPhone;
let page: Page;

/**
 * Returns the standard output as bytes, and throws if the tool exits with an error.
 */
const run = (tool: string, ...args: string[]) => execFileSync(tool, ['-v', 'error', ...args]);
const { button, buttons, tab } = locators(() => page);
/**
 * Only describes an element; nothing is checked until `waitFor` or an action. Unlike `text` of the
 * shared locators, a string may match a part of the text, and the first match counts.
 */
const shown = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
/**
 * Call it before the tap that starts the task. It names the same account as the login, so that
 * journeys on the shared server don't change each other's tasks.
 */
const nextTask = (end: string) =>
  fetch(`${localServer().address}/next-task`, {
    method: 'POST',
    body: new URLSearchParams({ account: user, end }),
  });

/** Ignores the draft next to the file, which exists while it is being written. */
async function findFile(folder: string, ending: string): Promise<string> {
  const find = () =>
    readdirSync(join(phone.folder, folder)).find(
      (name) => name.endsWith(ending) && !/^(part_|\.)/.test(name),
    );
  // Polls because the file may appear some time after the tap. The first match is returned, so the
  // folder must not hold an older file with this ending: `part_a.srt` and `.a.srt` are passed
  // over, `a.srt` is not.
  await expect.poll(find).toBeDefined();
  return join(phone.folder, folder, find()!);
}

beforeAll(async () => {
  phone = await openOwnPhone({ user });
  page = phone.page;
  const picture = ['-f', 'lavfi', '-i', 'testsrc2=s=64x64:r=5:d=8'];
  const album = (name: string) => ['-pix_fmt', 'yuv420p', join(phone.folder, 'DCIM/Camera', name)];
  // Has no sound track at all, which leads to the notice in the first test. The other video gets a
  // tone of the same eight seconds.
  run('ffmpeg', ...picture, ...album('silent.mp4'));
  run('ffmpeg', ...picture, '-f', 'lavfi', '-i', 'sine=d=8', ...album('talk.mp4'));
  // The album, the microphone, the same in the system's settings, and the floating window.
  for (const answer of ['granted', 'never_ask_again', 'granted', 'granted'] as const) {
    // Awaited one by one, since the answers are used up in this order: the first in the first
    // test, the rest while the recording is set up in the last. Another permission request in
    // between would shift them.
    await answerNext(page, 'permission', answer);
  }
  await tab('转文字').click();
});
afterAll(() => phone.close());

it('transcribes a video, and edits and exports the subtitles', async () => {
  await page.getByTestId('video_to_text').click();
  await page.getByRole('switch', { name: '生成字幕' }).filter({ visible: true }).click();
  await button('从相册中选择').click();
  await button('silent.mp4').click();
  await button('视频提取文字').click();
  await shown('当前视频未检测到可识别的音频').waitFor();
  await button('我知道了').click();

  await button('重新选择').click();
  await button('talk.mp4').click();
  await nextTask('instant');
  await button('视频提取文字').click();
  await tab('字幕').click();
  // Exactly twelve more characters must follow, so a longer text with the same beginning doesn't
  // match.
  await shown(/^其实设备不重要.{12}$/).click();
  // The blank line is deliberate input: SRT separates subtitles by blank lines, so written
  // unchanged it would cut this one in two.
  await page.getByLabel('字幕内容').fill('改过了\n\n两行');
  await page.getByLabel('字幕内容').blur();
  await shown('保存成功').waitFor();
  await answerNext(page, 'share', 'sharedAction');
  await button('导出').click();
  await shown(/^导出为SRT$/).click();

  const srt = await findFile('Download/Tamble/文字', '.srt');
  const starts = String(run('ffprobe', '-show_entries', 'packet=pts_time', '-of', 'csv=p=0', srt));
  // One line per subtitle, so this checks their number as well as their starts, rounded to whole
  // seconds.
  expect(
    starts
      .trim()
      .split('\n')
      .map((time) => Math.round(Number(time))),
  ).toEqual([0, 2, 4, 6]);
  // The 4 is the number of the next subtitle. It must follow directly after both edited lines,
  // which shows that the third is still in one piece.
  expect(String(run('ffmpeg', '-i', srt, '-f', 'srt', '-'))).toMatch(/改过了\s+两行\s+4/);
  expect(readdirSync(join(phone.folder, 'cache')).join()).not.toContain('video2text');
});

it('keeps the text of an interrupted stream, and saves the mind map', async () => {
  await tab('AI工具').click();
  await tab('思维导图').click();
  // Breaks off the first attempt only; the second one below runs to its end without another call.
  await nextTask('fail');
  await button('开始 AI 思维导图').click();
  await shown('生成中断，请重试').waitFor();
  await shown('# 美食短视频').waitFor();
  await button('重新生成').click();
  await shown('配好字幕再发布').waitFor();
  await button('图片').click();
  // The map is drawn in a frame. Saving before its nodes are there could give an empty picture.
  await page.frameLocator('iframe').getByText('白纸板补暗部').waitFor();
  await button('保存图片').click();
  const picture = await findFile('DCIM/Camera', '.png');
  const greys = run(
    'ffmpeg',
    '-i',
    picture,
    '-vf',
    'scale=400:-1',
    '-f',
    'rawvideo',
    '-pix_fmt',
    'gray',
    '-',
  );
  // One byte per pixel, so this is the share of dark ones. A blank white picture gives 0 and a
  // black one 1; of 400 × 300 pixels, between 360 and 24,000 would have to be dark.
  const inked = greys.filter((grey) => grey < 160).length / greys.length;
  expect(inked).toBeGreaterThan(0.003);
  expect(inked).toBeLessThan(0.2);
  await button('返回').click();
});

it('saves an edit when the back key is pressed, and shares the text of a link', async () => {
  await page.getByTestId('link_to_text').click();
  await button('粘贴链接').click();
  await page.getByRole('textbox').filter({ visible: true }).fill(links.video.text);
  await nextTask('instant');
  await button('链接提取文字').click();
  await tab('字幕').click();
  await shown(/^大家好.{11}$/).click();
  await page.getByLabel('字幕内容').fill('没点别处就走了');
  // Leaves while the field still has the focus; the first test saves by `blur` instead.
  await page.goBack();
  await button('历史记录').click();
  await buttons('详情').first().click();
  await tab('字幕').click();
  await shown('没点别处就走了').waitFor();

  await button('配音').click();
  await button('去配音').click();
  await page.frameLocator('iframe').getByText('欢迎来到今天的节目').waitFor();
  // Returns to the tab on which the next test starts.
  await tab('转文字').click();
});

it('a running transcription is in the records after a restart', async () => {
  await page.getByTestId('float_to_text').click();
  await button('开启录制').click();
  await button('去开启权限').click();
  await button('去设置').click();
  await button('去开启权限').click();
  await button('开始录制').click();
  // Waits for at least one recorded second: "结束 00:00" is refused, "结束 00:01" matches.
  await shown(/结束 00:(?!00)/).waitFor();
  // Keeps the task running, so that the reload is certain to find it unfinished.
  await nextTask('never');
  await button('结束录音').click();
  await button('稍后查看').click();
  await page.reload();
  await button('历史记录').getByText('1').click();
  await shown('文字提取中...').waitFor();
  await shown('录屏转文字').waitFor();
  await buttons('详情').first().waitFor();
});
