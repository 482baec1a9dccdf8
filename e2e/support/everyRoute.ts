import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page, Request } from 'playwright-core';
import { expect } from 'vitest';
import { TAB_NAMES } from '../../src/services/routes.ts';
import type { OwnPhone } from './ownPhone.ts';
import { answerNext, openRoute } from './phone.ts';

const TABLES = 'src/app/routes';

/**
 * All routes except the tabs and "Welcome". The type checker ensures that these tables are
 * complete.
 */
export const routes = readdirSync(TABLES)
  .filter((file) => file.endsWith('.ts') && file !== 'index.ts')
  .flatMap((file) => readFileSync(join(TABLES, file), 'utf8').match(/(?<=^ {2})\w+(?=: )/gm) ?? []);

export function makeMedia(folder: string) {
  const make = (name: string, ...options: string[]) => {
    const path = join(folder, 'DCIM/Camera', name);
    const sources = ['-f', 'lavfi', '-i', 'testsrc2=s=96x128:d=2', '-f', 'lavfi', '-i', 'sine=d=2'];
    execFileSync('ffmpeg', ['-v', 'error', ...sources, ...options, '-y', path]);
    return path;
  };
  return {
    videoPath: make('clip.mp4', '-pix_fmt', 'yuv420p'),
    imagePath: make('picture.jpg', '-frames:v', '1'),
    audioPath: make('sound.mp3'),
  };
}

/**
 * Parameters for a route. Routes not listed here open without any, as an incomplete deep link would
 * open them.
 */
export function paramsOf(route: string, media: ReturnType<typeof makeMedia>): object | undefined {
  const { videoPath, imagePath, audioPath } = media;
  const fitting: Record<string, object> = {
    WebView: { url: process.env.PrivacyUrl },
    Sniff: { url: process.env.WebsiteUrl },
    ToolLaunch: { targetRoute: 'ImageNineCut', toolId: 'image_tools_nine_cut' },
    ImageToolsEnhancement: { toolId: 'image_tools_koutu' },
    SourcePreview: { activeIndex: 0, sourceList: [] },
    MaterialLibraryPreview: { type: 'video', uri: `file://${videoPath}` },
    PromptFolder: { folderId: 'none', folderName: '文件夹' },
    FeedbackDetail: { feedback_id: 'none' },
    DubbingEffect: { index: 0, length: 0 },
    DubbingPreview: { task: { task_id: 'none' } },
    DubbingCasePreview: { caseData: {} },
    AudioChangeVoice: { mediaPath: audioPath },
    AudioMix: { audioPaths: [audioPath, audioPath] },
    AudioSplice: { audioPaths: [audioPath, audioPath] },
    MediaExportSubtitle: { mediaPath: videoPath },
    VoiceSeparationDenoise: { mode: 'voice-separation', audioPath },
    AiImageTaskDetail: { task_id: 'none', task_type: 'product' },
    AiImageTaskRecords: { task_type: 'product' },
    ImageWM: { imageUri: imagePath },
    VideoGrid: { mediaPaths: [videoPath, imagePath] },
    VideoAiStoryboardResult: { taskId: 'none' },
    VideoMixCutResult: { resultPath: videoPath },
    TaskRecordDetail: { order_id: 'none' },
    VideoIntroOutro: { mainVideoPath: videoPath },
  };
  if (fitting[route]) return fitting[route];
  if (route.startsWith('Video')) return { videoPath, videoPaths: [videoPath, videoPath] };
  if (route.startsWith('Image')) return { imagePath, imagePaths: [imagePath, imagePath] };
  return route.startsWith('Audio') ? { audioPath } : undefined;
}

/** Returns a function that waits until the page has no pending scripts or requests. */
function watchRequests(page: Page): () => Promise<void> {
  const open = new Set<Request>();
  page.on('request', (request) => /script|fetch/.test(request.resourceType()) && open.add(request));
  page.on('requestfinished', (request) => open.delete(request));
  page.on('requestfailed', (request) => open.delete(request));
  return async () => {
    do
      await page.evaluate(
        'new Promise((done) => setTimeout(() => requestAnimationFrame(done), 60))',
      );
    while (open.size);
  };
}

/**
 * Records whether the tab bar was covered, as a screen without its parameters may close at once.
 */
const WATCH_TABS = `new MutationObserver(() => {
  window.wereTabsCovered ||= !document.querySelector('[role=tab]').offsetParent;
}).observe(document.body, { subtree: true, childList: true, attributes: true })`;

/**
 * Checks and presses in one step, since the back key would close the app if the tab bar is showing.
 */
const BACK_UNLESS_ON_TABS = `(() => {
  if (document.querySelector('[role=tab]').offsetParent) {
    window.wereTabsCovered = false;
    return true;
  }
  dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
})()`;

/**
 * Opens every route, leaves it by the back key, and returns what went wrong. With `SHOTS` set to a
 * folder, saves screenshots there.
 */
export async function visitEveryRoute({ page, folder }: OwnPhone): Promise<string[]> {
  expect(routes.length, 'routes read from the tables').toBeGreaterThanOrEqual(160);
  const media = makeMedia(folder);
  const settled = watchRequests(page);
  const faults: string[] = [];
  let route = '';
  const note = (fault: string) => faults.push(`${route}: ${fault}`);
  const until = (script: string, fault: string) =>
    page.waitForFunction(script, undefined, { polling: 30 }).catch((cause: unknown) => {
      note(fault);
      throw new Error(faults.join('\n'), { cause });
    });

  async function look() {
    await settled();
    if (process.env.SHOTS) {
      await page.waitForTimeout(500);
      await page.screenshot({ path: join(process.env.SHOTS, `${route}.png`), scale: 'css' });
    }
    if (await page.getByText(/页面出错了|页面加载失败|请求失败-404/).count()) note('not drawn');
  }

  page.on('pageerror', ({ message }) => note(message));
  await page.getByRole('tab').first().waitFor();
  for (let asked = 0; asked < 5; asked++) await answerNext(page, 'permission', 'granted');
  await page.evaluate(WATCH_TABS);

  for (route of TAB_NAMES) {
    await openRoute(page, route);
    await look();
  }
  for (route of routes) {
    await openRoute(page, route, paramsOf(route, media));
    await until('window.wereTabsCovered', 'not opened');
    await look();
    await until(BACK_UNLESS_ON_TABS, 'no way back');
  }
  return faults;
}
