// Runs everything that CI runs; also works on a fresh machine.

import { ensureAndroidBuilt } from './androidTest.mjs';
import { run } from './run.mjs';
import { prepare } from './setup.mjs';

await prepare('ffmpeg', 'libheif', 'libtiff', 'little-cms2', 'espeak-ng', 'chromium', 'procps');

/** @param {string} name */
const script = (name) => run('npm', ['run', '--silent', name], { quiet: true });
const checks = {
  types: () => script('types'),
  lint: () => script('lint'),
  'build:android': ensureAndroidBuilt,
  unit: () => script('unit').then(console.log),
};
const results = await Promise.allSettled(
  Object.entries(checks).map(async ([name, check]) => {
    const started = Date.now();
    await check();
    console.log(`✓ ${name} (${((Date.now() - started) / 1000).toFixed(1)} s)`);
  }),
);
const failed = results.filter((result) => result.status === 'rejected');
for (const { reason } of failed) console.error(reason.message);
// Run separately, because journeys measure times in the running app.
await run('npm', ['run', '--silent', 'journeys']).catch((error) => failed.push(error));
process.exit(failed.length ? 1 : 0);
