// Renders the drawings assets/drawings/{icons,images}/x.svg to assets/{icons,images}/x@3x.png.
//   npm run pictures                 all that have changed
//   npm run pictures -- icons/arrow  all whose path starts like this
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { chromiumPath } from './chromium.mjs';

const drawings = 'assets/drawings';
/**
 * The start of a path below the drawings' folder: `icons/arrow` would also match
 * icons/arrow-left.svg.
 */
const wanted = process.argv[2];

/**
 * A missing picture counts as outdated.
 */
const isNewer = (drawing: string, picture: string) =>
  !existsSync(picture) || statSync(drawing).mtimeMs > statSync(picture).mtimeMs;

async function draw(page: Page, drawing: string, picture: string): Promise<void> {
  const svg = readFileSync(drawing, 'utf8');
  // Without a margin, the drawing starts in the corner from which the screenshot is clipped.
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${svg}`);
  const { width, height } = (await page.locator('svg').first().boundingBox())!;
  // The clip is in CSS pixels: at the page's scale of 3, a drawing of 24 × 24 gives a picture of
  // 72 × 72 pixels. Its background stays transparent.
  const png = await page.screenshot({
    omitBackground: true,
    clip: { x: 0, y: 0, width: Math.round(width), height: Math.round(height) },
  });
  mkdirSync(dirname(picture), { recursive: true });
  writeFileSync(picture, png);
}

const browser = await chromium.launch({
  executablePath: chromiumPath(),
});
const page = await browser.newPage({
  deviceScaleFactor: 3,
  viewport: { width: 1200, height: 1200 },
});
let drawn = 0;
for (const name of readdirSync(drawings, { recursive: true }) as string[]) {
  if (!name.endsWith('.svg') || (wanted && !name.startsWith(wanted))) continue;
  const picture = `assets/${name.replace(/\.svg$/, '@3x.png')}`;
  // Drawings chosen on the command line are drawn even if their picture is up to date.
  if (!wanted && !isNewer(`${drawings}/${name}`, picture)) continue;
  await draw(page, `${drawings}/${name}`, picture);
  drawn++;
}
await browser.close();
console.log(`${drawn} pictures drawn`);
