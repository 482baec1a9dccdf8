import { basename, join } from 'node:path';
import { afterEach, aroundAll, type RunnerTask } from 'vitest';
import { pageLogs } from './browser.ts';
import { FAILURES } from './setup.ts';

/**
 * After a failed journey, saves screenshots and prints console errors. A script error in a page
 * also fails the test.
 */
async function explainFailure({ file, result }: RunnerTask, name: string): Promise<void> {
  const scriptErrors = pageLogs.flatMap((log) => log.scriptErrors.splice(0));
  const consoleErrors = pageLogs.flatMap((log) => log.consoleErrors.splice(0));
  if (result?.state !== 'fail' && !scriptErrors.length) return;
  const title = `${basename(file.name, '.test.ts')} ${name}`.replace(/[^\p{L}\d]+/gu, '-');
  const pages = pageLogs.filter(({ page }) => !page.isClosed());
  for (const [index, { page }] of pages.entries()) {
    const path = join(FAILURES, `${title.slice(0, 100)}-${index + 1}.png`);
    await page.screenshot({ path, timeout: 10_000 }).then(
      () => console.error(`${page.url()} when it failed: ${path}`),
      ({ message }) => console.error(`No screenshot of ${page.url()}: ${message}`),
    );
  }
  if (consoleErrors.length) console.error(`Errors in the console:\n${consoleErrors.join('\n')}`);
  if (scriptErrors.length)
    throw new Error(`Script errors in the page:\n${scriptErrors.join('\n')}`);
}

afterEach(({ task }) => explainFailure(task, task.name));
// Also reports failures before the first test.
// biome-ignore lint/correctness/noEmptyPattern: Vitest takes only a pattern here
aroundAll(async (runSuite, {}, suite) => {
  await runSuite();
  await explainFailure(suite, 'start');
});
