import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** Where the machine's Chromium is: playwright-core does not look for it on PATH. */
export const chromiumPath = () =>
  process.env.CHROMIUM_PATH ??
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, 'chromium'))
    .find(existsSync);
