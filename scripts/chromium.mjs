import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const folders = (process.env.PATH ?? '').split(delimiter);
const places = [
  // The shell is the same engine without the browser around it, and starts at a third of the cost.
  ...['chromium-headless-shell', 'chromium'].flatMap((name) =>
    folders.map((folder) => join(folder, name)),
  ),
  // macOS
  ...['Chromium', 'Google Chrome'].map(
    (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
  ),
];

/** Where the machine's Chromium is: playwright-core looks neither on PATH nor for every name. */
export const chromiumPath = () => process.env.CHROMIUM_PATH ?? places.find(existsSync);
