// Everything that CI runs, on a fresh machine too.

import { run } from './run.mjs';
import { loadSettings } from './settings.mjs';
import { ensurePackages, ensureTools } from './setup.mjs';

loadSettings();
await Promise.all([
  ensurePackages(),
  ensureTools('ffmpeg', 'libheif', 'espeak-ng', 'chromium', 'procps'),
]);

const results = await Promise.allSettled(
  ['types', 'lint', 'build:android', 'unit'].map(async (name) => {
    const started = Date.now();
    const output = await run('npm', ['run', '--silent', name], { quiet: true });
    console.log(`✓ ${name} (${((Date.now() - started) / 1000).toFixed(1)} s)`);
    if (name === 'unit') console.log(output);
  }),
);
const failed = results.filter(({ reason }) => reason);
for (const { reason } of failed) console.error(reason.message);
// Journeys measure a running app, so they have the machine to themselves.
await run('npm', ['run', '--silent', 'journeys']).catch((error) => failed.push(error));
process.exit(failed.length ? 1 : 0);
