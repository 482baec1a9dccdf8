/*
 * Runs four audio screens one after another on a tone that FFmpeg generates, and checks the files
 * they save. `beforeAll` sets the phone, page and path that the tests share, and each test opens
 * its own route. A test waits for the screen's success message before it looks for the file,
 * because `saved` searches the folder once and does not wait. `measured` then decodes a sound, so
 * the checks rest on its samples and not on what the screen shows.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { locators } from './support/locators.ts';
import { type OwnPhone, openOwnPhone } from './support/ownPhone.ts';
import { answerNext, openRoute } from './support/phone.ts';

let phone: OwnPhone;
let page: Page;
/** Six seconds of 400 Hz, at a rate and in a format that a browser does not play. */
let audioPath: string;

beforeAll(async () => {
  phone = await openOwnPhone({ user: '13800002302' });
  page = phone.page;
  audioPath = join(phone.folder, 'Download/tone.aiff');
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', 'sine=f=400:r=16000:d=6', audioPath]);
});
afterAll(() => phone.close());

const { button } = locators(() => page);

/**
 * Takes the first entry with this prefix. If there is none, `join` throws on the undefined name,
 * which fails the test.
 */
function saved(folder: string, prefix: string): string {
  const path = join(phone.folder, 'Download/Tamble', folder);
  return join(path, readdirSync(path).find((name) => name.startsWith(prefix))!);
}

/**
 * Decodes to mono with 8,000 signed bytes per second, so one array element is one sample and the
 * length divided by 8,000 is the duration.
 */
function measured(prefix: string) {
  const raw = ['-ac', '1', '-ar', '8000', '-f', 's8', '-'];
  const samples = new Int8Array(
    execFileSync('ffmpeg', ['-v', 'error', '-i', saved('音频', prefix), ...raw]),
  );
  // Exactly one second, so the number of upward zero crossings in it is the frequency in hertz:
  // about 400 for the untouched tone. Index 0 has no predecessor and is not counted.
  const secondSecond = samples.slice(8000, 16_000);
  const pitch = secondSecond.filter(
    (value, index) => value > 0 && secondSecond[index - 1]! <= 0,
  ).length;
  return { seconds: samples.length / 8000, pitch };
}

async function dragBy(id: string, shareOfTrack: number, trackWidth: number): Promise<void> {
  // Hovering waits until the element has stopped moving, so the box read next is still right when
  // the mouse goes down.
  await page.getByTestId(id).last().hover();
  const { x, y, width, height } = (await page.getByTestId(id).last().boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + shareOfTrack * trackWidth, y + height / 2, { steps: 5 });
  await page.mouse.up();
}

it('trims a sound to the range between the handles', async () => {
  await answerNext(page, 'documents', { uri: `file://${audioPath}`, name: 'tone.aiff' });
  await openRoute(page, 'AudioClip');
  // Moves the end handle left by half the track, 141.5 of 283 points, which leaves 3 of the 6
  // seconds. A precision of 0.7 digits below allows a difference of about 0.1 seconds.
  await dragBy('trim-end', -0.5, 283);
  await button('导出').click();
  await page.getByText('保存成功').waitFor();
  expect(measured('音频裁剪_').seconds).toBeCloseTo(3, 0.7);
});

it('changes the pitch of a voice without its duration', async () => {
  await openRoute(page, 'AudioChangeVoice', { mediaPath: audioPath });
  await button('童声').click();
  await button('开始变声').click();
  await page.getByText('变声成功').waitFor();
  await button('保存音频').click();
  await page.getByText('保存成功').waitFor();
  // The voice must raise 400 Hz to 600 Hz, within 5 Hz, while the sound still lasts 6 seconds.
  expect(measured('音频变声_童声_')).toEqual({
    seconds: expect.closeTo(6, 0.7),
    pitch: expect.closeTo(600, -1),
  });
});

it('splits a sound at the playhead, merges two segments and saves them', async () => {
  await openRoute(page, 'AudioSubsection', { audioPath });
  await button('添加分割点').waitFor();
  // Each drag starts where the playhead stands, so the splits fall at 2 and 4 seconds.
  for (const count of [2, 3]) {
    await dragBy('playhead', 1 / 3, 323);
    await button('添加分割点').click();
    await button(`删除片段${count}`).waitFor();
  }
  // Deleting a segment joins it to its neighbour and keeps its sound: segments of 4 and 2 seconds
  // remain.
  await button('删除片段1').click();
  await button('开始分割').click();
  await button('保存分割').click();
  await page.getByText('已保存 2 个音频片段').waitFor();
  expect(measured('音频分割_').seconds).toBeCloseTo(4, 0.7);
});

it('saves recognised subtitles', async () => {
  await openRoute(page, 'MediaExportSubtitle', { mediaPath: audioPath, mediaType: 'audio' });
  await button('开始识别字幕').click();
  await button('导出字幕').click();
  await page.getByText('导出成功').waitFor();
  expect(readFileSync(saved('字幕', '字幕导出_'), 'utf8')).toMatch(
    /^1\n00:00:\d\d,\d{3} --> .+\n.+\n/,
  );
});
