// Shared by the journeys of the media tools.
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Locator } from 'playwright-core';
import type { OwnPhone } from './ownPhone.ts';

export const ffmpeg = (...args: string[]) => execFileSync('ffmpeg', ['-v', 'error', ...args]);

/** RGB bytes of a file after these filters. */
export const pixels = (file: string, filters: string) => [
  ...ffmpeg(
    '-i',
    file,
    '-vf',
    `format=rgb24,${filters}`,
    '-fps_mode',
    'passthrough',
    '-f',
    'rawvideo',
    '-',
  ),
];

export function sizeOf(file: string): string {
  const entries = ['-show_entries', 'stream=width,height', '-of', 'csv=p=0'];
  return `${execFileSync('ffprobe', ['-v', 'error', ...entries, file])}`.trim().replace(',', '×');
}

/** Duration in seconds. */
export const lengthOf = (file: string) =>
  Number(
    execFileSync('ffprobe', [
      ...['-v', 'error', '-show_entries', 'format=duration', '-of', 'csv=p=0', file],
    ]),
  );

/**
 * Drags with a finger. The start is in fractions of the target's size. `held` runs between the
 * touch and the movement.
 */
export async function drag(
  target: Locator,
  [fx, fy]: [number, number],
  dx: number,
  held?: () => Promise<unknown>,
) {
  await target.hover();
  const box = (await target.boundingBox())!;
  const [x, y] = [box.x + box.width * fx, box.y + box.height * fy];
  const screen = await target.page().context().newCDPSession(target.page());
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { x: number; y: number }[]
  ) => screen.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x, y });
  await held?.();
  for (let step = 1; dx && step <= 5; step++)
    await touch('touchMove', { x: x + (dx * step) / 5, y });
  await touch('touchEnd');
}

/**
 * Resolves with the seconds from the next tap to the toast about the saved file. Runs in the page,
 * because Playwright's `waitFor` only looks twice a second.
 */
const untilSaved = `new Promise((resolve) => {
  let tapped;
  const tap = ({ timeStamp }) => { tapped = timeStamp; };
  addEventListener('pointerdown', tap, { capture: true, once: true });
  new MutationObserver((_, observer) => {
    if (!/已保存.*到相册/.test(document.body.textContent)) return;
    observer.disconnect();
    resolve((performance.now() - tapped) / 1000);
  }).observe(document.body, { subtree: true, childList: true, characterData: true });
})`;

/** Exports, and returns the seconds from the tap to the toast. */
export async function exportResult({ page }: OwnPhone): Promise<number> {
  const toast = page.getByText(/^已保存.*到相册$/);
  await toast.waitFor({ state: 'hidden' });
  const [seconds] = await Promise.all([
    page.evaluate<number>(untilSaved),
    page
      .getByRole('button', { name: '导出', exact: true })
      .last()
      .click()
      .then(() => toast.waitFor()),
  ]);
  return seconds;
}

/**
 * Exports, leaves the tool, and returns the paths of the files added to the album, sorted by name.
 */
export async function exportAndLeave(phone: OwnPhone): Promise<string[]> {
  const album = join(phone.folder, 'DCIM/Camera');
  const before = readdirSync(album);
  await exportResult(phone);
  await phone.page.getByRole('button', { name: '返回', exact: true }).last().click();
  const saved = readdirSync(album).filter((name) => !before.includes(name));
  return saved.sort().map((name) => join(album, name));
}
