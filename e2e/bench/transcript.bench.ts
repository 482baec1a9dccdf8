// Measures how long the page is blocked while opening a transcript of 100,000 Chinese and Latin
// characters.
import { measurePage } from './benchPage.ts';

await measurePage('transcript.tsx', async (page) => {
  const milliseconds = await page.evaluate(() => transcriptBench.open());
  console.log(`100,000 characters open in ${milliseconds.toFixed(0)} ms (limit 300)`);
  if (milliseconds > 300) process.exitCode = 1;
});
