import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Where the machine's Chromium is: playwright-core does not look for it on PATH. */
export const chromiumPath = () =>
  process.env.CHROMIUM_PATH ??
  // The shell is the same engine without the browser around it, and starts at a third of the cost.
  ['chromium-headless-shell', 'chromium']
    .flatMap((name) =>
      (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name)),
    )
    .find(existsSync);
