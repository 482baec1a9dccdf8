/*
 * Runs the app's video crop tool in a browser page and checks the files and processes it leaves in
 * the phone's folder. The setup makes a test clip with ffmpeg, stores a download record and stops
 * at the download list, where `openCrop` starts. Both tests share that one page, so the first has
 * to return to the list, and the second can close the page because it runs last.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { logIn, type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, phoneOf } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;

/** Leads to the tools of a finished download. */
const record = {
  title: '海边散步',
  uri: 'https://videos.example/walk.mp4',
  uid: '1'.repeat(32),
  type: 'video',
  status: 'completed',
  createTime: Math.floor(Date.now() / 1000),
};
const clip = { width: 1280, height: 720, duration: 12 };

beforeAll(async () => {
  phone = await openOwnPhone();
  page = phone.page;
  const { width, height, duration } = clip;
  const source = `testsrc2=s=${width}x${height}:d=${duration}`;
  const file = join(phone.folder, 'DCIM/Camera/clip.mp4');
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', source, '-pix_fmt', 'yuv420p', file]);
  const { call, socket } = await phoneOf(page);
  await call('KeyValue', 'write', 'download-records', JSON.stringify([record]));
  socket.close();
  // The record is already stored at this point, so the app starts again with it.
  await page.reload();
  await logIn(page, '13800005678');
  await page.getByRole('tab', { name: '素材提取' }).click();
  await button('下载管理').click();
  await answerNext(page, 'permission', 'granted');
});
afterAll(() => phone.close());

/**
 * Takes a function because `page` is only assigned in `beforeAll`, after this line has run.
 */
const { button } = locators(() => page);

async function openCrop(): Promise<void> {
  await button('更多操作').click();
  await button('裁切画面').click();
  await button('clip.mp4').click();
  await page.getByTestId('crop-box').waitFor();
}

const placeOf = async (id: string) => (await page.getByTestId(id).boundingBox())!;

async function drag(handle: string, dx: number, dy = 0): Promise<void> {
  // Measured anew for each drag, because an earlier drag may have moved the handle.
  const box = await placeOf(handle);
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + dx, y + dy, { steps: 5 });
  await page.mouse.up();
}

it('crops and trims a video as in the preview', async () => {
  await openCrop();
  await page.getByText('9:16', { exact: true }).click();
  await drag('crop-mr', -20);
  await drag('trim-end', -120);
  await drag('trim-start', 60);
  // The preview is measured before the export, as the expected values come from what the user sees
  // at that moment.
  const box = await placeOf('crop-box');
  const video = await placeOf('video-preview');
  const [, shown] = /总时长：00:(\d+)/.exec(await page.getByText('总时长：').innerText())!;
  await button('导出').click();
  await page.getByText('已保存到相册').waitFor();

  // The folder held only clip.mp4 before, so the other name is the export.
  const name = readdirSync(join(phone.folder, 'DCIM/Camera')).find((one) => one !== 'clip.mp4')!;
  const entries = ['-show_entries', 'stream=width,height,duration', '-of', 'json'];
  const file = join(phone.folder, 'DCIM/Camera', name);
  const [saved] = JSON.parse(
    `${execFileSync('ffprobe', ['-v', 'error', ...entries, file])}`,
  ).streams;
  // Converts preview pixels to video pixels. With a preview 320 wide, the scale is 1280 / 320 = 4,
  // so the tolerance of 3 is less than one preview pixel.
  const scale = clip.width / video.width;
  expect(Math.abs(saved.width - box.width * scale)).toBeLessThan(3);
  expect(Math.abs(saved.height - box.height * scale)).toBeLessThan(3);
  expect(saved.width / saved.height).toBeCloseTo(9 / 16, 1);
  // The preview shows whole seconds, so a saved duration of 7.6 matches a shown 07.
  expect(Math.floor(saved.duration)).toBe(Number(shown));
  await button('返回').click();
});

it('deletes temporary files if the user leaves during an export', async () => {
  const workFiles = () => readdirSync(join(phone.folder, 'cache')).filter(isWorkFile);
  const isWorkFile = (name: string) => /^(temp_video|part)_|_frames_/.test(name);
  const processes = () =>
    `${execFileSync('ps', ['axo', 'args'])}`.split('\n').filter(isOfPhone).length;
  // `ps` lists the processes of the whole machine, and the folder in the arguments picks out those
  // of this phone.
  const isOfPhone = (line: string) => line.startsWith('ffmpeg') && line.includes(phone.folder);

  await openCrop();
  // Without this wait, the checks below could pass before any work had begun.
  await expect.poll(() => workFiles().length).toBeGreaterThan(1);
  await button('返回').click();
  await button('更多操作').waitFor();
  await expect.poll(processes).toBe(0);
  await expect.poll(workFiles).toEqual([]);

  await openCrop();
  await button('导出').click();
  // A digit from 1 to 9 means that progress has left zero, so the page closes in the middle of the
  // export.
  await page.getByText(/画面裁切中\.\.\.[1-9]/).waitFor();
  await page.close();
  await expect.poll(processes).toBe(0);
});
