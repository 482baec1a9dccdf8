// A list of 5,000 rows in a production build: which rows one change draws again, and how many frames
// a fast scroll drops, beside the same scroll over plain elements in the same browser.
import { measurePage, measureScrolling } from './benchPage.ts';

await measurePage('rows.tsx', async (page) => {
  await page.getByText('视频 3', { exact: true }).waitFor();
  // The list first fills up the rows around the screen.
  await page.waitForTimeout(2000);
  const redrawn = await page.evaluate(() => listBench.changeRow(3));
  console.log(`one changed row of 5,000 draws ${redrawn.length} row(s) again`);
  if (redrawn.join() !== '3') process.exitCode = 1;
  await measureScrolling(page);
});
