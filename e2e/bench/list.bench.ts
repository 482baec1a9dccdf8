// Measures a production build of a list with 5,000 rows: which rows render after a change, and how
// many frames a fast scroll drops, compared with plain elements.
import { measurePage, measureScrolling } from './benchPage.ts';

await measurePage('rows.tsx', async (page) => {
  await page.getByText('视频 3', { exact: true }).waitFor();
  // Wait until the list has rendered the rows around the screen.
  await page.waitForTimeout(2000);
  const redrawn = await page.evaluate(() => listBench.changeRow(3));
  console.log(`one changed row of 5,000 draws ${redrawn.length} row(s) again`);
  if (redrawn.join() !== '3') process.exitCode = 1;
  await measureScrolling(page);
});
