// Runs every *.bench.ts, one after another. Each prints its measurements.
import { readdirSync } from 'node:fs';
import { run } from './run.mjs';
import { prepare } from './setup.mjs';

await prepare('ffmpeg', 'espeak-ng', 'chromium', 'procps', 'curl');
const wanted = process.argv[2] ?? '';
for (const folder of ['src', 'phone', 'server', 'e2e']) {
  for (const name of readdirSync(folder, { recursive: true })) {
    const file = `${folder}/${name}`;
    if (file.endsWith('.bench.ts') && file.includes(wanted)) {
      // Continue with the other benchmarks after a failure.
      await run(process.execPath, ['--import', 'tsx', file]).catch(() => {
        process.exitCode = 1;
      });
    }
  }
}
