// Measures a production build of the download list with 1,000 tasks: which rows render on a task's
// progress events, and how many frames a fast scroll drops, compared with plain elements.
import { measurePage, measureScrolling, median } from './benchPage.ts';

const LIMIT = 1.5;
/** Percent of the time on an idle machine. */
const SCROLL_LIMIT = 50;

await measurePage('downloads.tsx', async (page) => {
  await page.getByText('视频 3', { exact: true }).waitFor();
  const { changed, drawn, milliseconds } = await page.evaluate(() => downloadBench.report());
  console.log(
    `100 reports of one task of 1,000 change ${changed.length} row(s), draw ${drawn.length} row(s) as a whole, ` +
      `and take ${milliseconds.toFixed(2)} ms each`,
  );
  if (changed.join() !== '视频 0' || drawn.length) process.exitCode = 1;
  await measureScrolling(page, SCROLL_LIMIT);
  const few: number[] = [];
  const many: number[] = [];
  for (let round = 0; round < 7; round++) {
    few.push(await page.evaluate(() => downloadBench.finish(100)));
    many.push(await page.evaluate(() => downloadBench.finish(1000)));
  }
  const ratio = median(many) / median(few);
  console.log(
    `a download that ends costs ${median(many).toFixed(2)} ms among 1,000, ${ratio.toFixed(2)} times as much as among 100 (limit ${LIMIT})`,
  );
  if (ratio > LIMIT) process.exitCode = 1;
});
