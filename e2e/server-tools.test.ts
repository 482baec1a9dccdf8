/*
 * Runs picture, video and sound tools against a local server and checks the files they leave in
 * the phone's folder. The setup generates a rotated photo and a rotated video with ffmpeg, which
 * the tests pick as their input. A test marks a corner or chooses a sound, starts the task, and
 * then looks at the pixels or streams of the saved result. How the server ends a task is set
 * through nextTaskEnds before the task starts. All tests share one phone, so saved files and
 * records stay for those that follow.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { turnUpright } from '../phone/host/album/turnUpright.ts';
import { ToolLaunchMap } from '../src/services/deepLinks/toolMaps.ts';
import { locators } from './support/locators.ts';
import { localServer, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

const user = '13800003131';
let phone: OwnPhone;
let page: Page;

const inAlbum = (name = '') => join(phone.folder, 'DCIM/Camera', name);
/**
 * Finds the result by the prefix of its name and takes the first match, so a prefix must belong to
 * one file only. Without a match the path is the album itself, and reading it as a picture fails.
 */
const saved = (prefix: string) =>
  inAlbum(readdirSync(inAlbum()).find((name) => name.startsWith(prefix)));
/**
 * Returns what ffmpeg writes to standard output, which is how the checks below get raw pixels and
 * samples. A failing run throws, and -y overwrites files without asking.
 */
const ffmpeg = (...args: string[]) => execFileSync('ffmpeg', ['-v', 'error', '-y', ...args]);
const { button, text } = locators(() => page);
const shown = (words: string) => text(words).waitFor();
const nextTaskEnds = (end: string) =>
  fetch(`${localServer().address}/next-task`, {
    method: 'POST',
    body: `account=${user}&end=${end}`,
  });

/** EXIF data that rotate the picture clockwise by 90°. */
const TURNED = Buffer.from(
  'ffe100224578696600004d4d002a00000008000101120003000000010006000000000000',
  'hex',
);

beforeAll(async () => {
  phone = await openOwnPhone({ user });
  page = phone.page;
  const [photo, clip] = [inAlbum('photo.jpg'), join(phone.folder, 'cache/clip.mp4')];
  // Lines of 4 pixels every 8 pixels put black and white into every corner. An untouched corner
  // therefore has values outside the grey range of greyCorners, while an erased one can lie within
  // it.
  ffmpeg(
    '-f',
    'lavfi',
    '-i',
    'color=white:s=400x300,drawgrid=w=8:h=8:t=4:c=black',
    '-frames:v',
    '1',
    photo,
  );
  const jpeg = readFileSync(photo);
  // A JPEG begins with a two-byte start marker, and the EXIF segment has to follow it, so the file
  // is cut after byte 2 and joined again around the segment.
  writeFileSync(photo, Buffer.concat([jpeg.subarray(0, 2), TURNED, jpeg.subarray(2)]));
  ffmpeg('-f', 'lavfi', '-i', 'color=white:s=320x180:d=1', '-f', 'lavfi', '-i', 'sine=d=1', clip);
  ffmpeg('-i', clip, '-c', 'copy', inAlbum('lying.mp4'));
  turnUpright(inAlbum('lying.mp4'));
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

/** Drags over the top left third of a view, starting at its inner corner. */
async function markCorner(testId: string, { height: pictureHeight = 0 } = {}) {
  const { x, y, width, height } = (await page.getByTestId(testId).boundingBox())!;
  // Height of the empty bar above a picture that is centred in a higher view. With a view of 600
  // and a picture of 500 it is 50, so the drag starts at y + 50 + 500 / 3. Without a picture
  // height it is 0 and the whole view counts.
  const bar = pictureHeight && (height - pictureHeight) / 2;
  await page.mouse.move(x + width / 3, y + bar + (height - 2 * bar) / 3);
  await page.mouse.down();
  // Ends 5 pixels outside the view, so that the mark reaches its very edge. The steps send moves
  // in between, as a finger or mouse would.
  await page.mouse.move(x - 5, y - 5, { steps: 3 });
  await page.mouse.up();
}

/** Returns for each corner of the displayed picture whether it is medium grey. */
const greyCorners = (path: string) =>
  ['0:0', 'iw-ow:0', '0:ih-oh', 'iw-ow:ih-oh'].map((place) =>
    ffmpeg(
      '-i',
      path,
      '-vf',
      `crop=iw/4:ih/4:${place},format=gray`,
      '-frames:v',
      '1',
      '-f',
      'rawvideo',
      '-',
    ).every((value) => value > 30 && value < 200),
  );

it('erases only the marked corner of a rotated photo', async () => {
  await openRoute(page, 'ImageToolsEnhancement', { toolId: 'image_tools_erase_watermark' });
  await button('选择图片').click();
  await button('photo.jpg').click();
  await button('框选擦除').click();
  await markCorner('mask-canvas', { height: 500 });
  await button('开始擦除').click();
  await shown('擦除成功');
  await button('导出').click();
  await shown('图片已保存到相册');
  // The order is top left, top right, bottom left, bottom right. A mark applied to the unrotated
  // pixels would turn another corner grey.
  expect(greyCorners(saved('imagewm_'))).toEqual([true, false, false, false]);
});

it('saves a cut-out with its transparent background', async () => {
  await openRoute(page, 'ImageToolsEnhancement', { toolId: 'image_tools_koutu' });
  await button('选择图片').click();
  await button('photo.jpg').click();
  await button('保存到相册').click({ timeout: 30_000 });
  await shown('已保存为 PNG 格式');
  const corner = ['-vf', 'crop=1:1:0:0,format=rgba', '-frames:v', '1', '-f', 'rawvideo', '-'];
  // The crop leaves one pixel of four bytes, red, green, blue and alpha; an alpha of 0 is fully
  // transparent.
  expect(ffmpeg('-i', saved('save_'), ...corner)[3]).toBe(0);
});

it('removes the marked corner of a rotated video, and opens the result from the records', async () => {
  await openRoute(page, 'ToolLaunch', ToolLaunchMap.VideoToolsRemoveVideoWatermark);
  await button('选择素材').click();
  await button('lying.mp4').click();
  await page.getByRole('tab', { name: '手动框选' }).click();
  await markCorner('area-editor');
  // Retrying the lost queries keeps the dialog open long enough, even on a busy machine.
  await nextTaskEnds('lost');
  await button('开始消除').click();
  await button('历史记录').getByText('1').waitFor();
  await page.getByText('去历史记录查看').click();
  // Presses refresh on every poll, as the state is read from the list right after it; the poll
  // repeats this for up to 30 seconds.
  const isFinished = async () => {
    await button('刷新').click();
    return button('详情').isVisible();
  };
  await expect.poll(isFinished, { interval: 500, timeout: 30_000 }).toBe(true);
  await button('详情').click();
  await button('保存到相册').click();
  await shown('已保存到相册');
  // The clip is plain white, far above the limit of 200, so corners that were left alone count as
  // not grey.
  expect(greyCorners(saved('video_erase_'))).toEqual([true, false, false, false]);
  // Decodes only the sound to raw samples; a result that lost its audio track would give none.
  expect(ffmpeg('-i', saved('video_erase_'), '-vn', '-f', 's16le', '-').length).toBeGreaterThan(0);
});

it('opens a separation from the records on the screen that is still open', async () => {
  await openRoute(page, 'ToolLaunch', ToolLaunchMap.AudioToolsVoiceSeparation);
  // The answer is prepared before the click that opens the document picker. It passes the video's
  // file under the name of a sound.
  await answerNext(page, 'documents', {
    uri: `file://${inAlbum('lying.mp4')}`,
    name: 'talk.m4a',
    size: 1,
  });
  await button('选择素材').click();
  await nextTaskEnds('instant');
  await button('开始分离').click();
  await shown('人声分离完成');
  await answerNext(page, 'documents', {
    uri: `file://${inAlbum('lying.mp4')}`,
    name: 'next.m4a',
    size: 1,
  });
  await button('重新上传').click();
  // The earlier result has to be gone from the screen first; otherwise the steps below could find
  // it without the record being opened.
  await shown('人声分离的结果将在这里展示～');

  await button('历史记录').click();
  await button('详情').click();
  await page.getByRole('button', { name: '存文件' }).first().click();
  await shown('已保存为 MP3');
  // Compares the whole folder, so saving the first part must not write the other one as well.
  expect(readdirSync(join(phone.folder, 'Download/Tamble/音频'))).toEqual(['vocals.mp3']);
});

it('the back key closes the error of a tool that was opened without its sound', async () => {
  await openRoute(page, 'VoiceSeparationDenoise', { mode: 'voice-denoise', audioPath: '' });
  await shown('任务失败');
  await page.keyboard.press('Escape');
  // Waits until the button has left the page, not merely until it is out of sight.
  await button('我知道了').waitFor({ state: 'detached' });
});
