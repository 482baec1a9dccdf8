// The download list with 1,000 tasks in a production build: what the reports of one task draw again, and how
// many frames a fast scroll drops, beside the same scroll over plain elements in the same browser.
import { measurePage, measureScrolling } from './benchPage.ts';

await measurePage('downloads.tsx', async (page) => {
  await page.getByText('视频 3', { exact: true }).waitFor();
  const { changed, drawn, milliseconds } = await page.evaluate(() => downloadBench.report());
  console.log(
    `100 reports of one task of 1,000 change ${changed.length} row(s), draw ${drawn.length} row(s) as a whole, ` +
      `and take ${milliseconds.toFixed(2)} ms each`,
  );
  if (changed.join() !== '视频 0' || drawn.length) process.exitCode = 1;
  await measureScrolling(page);
  const [few, many] = await page.evaluate(async () => [
    await downloadBench.finish(100),
    await downloadBench.finish(1000),
  ]);
  console.log(
    `a download that ends costs ${many!.toFixed(2)} ms among 1,000, ${few!.toFixed(2)} ms among 100`,
  );
});
