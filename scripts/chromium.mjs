import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const folders = (process.env.PATH ?? '').split(delimiter);
const places = [
  // The headless shell has the same engine, and starts three times as fast as the full browser.
  ...['chromium-headless-shell', 'chromium'].flatMap((name) =>
    folders.map((folder) => join(folder, name)),
  ),
  // macOS
  ...['Chromium', 'Google Chrome'].map(
    (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
  ),
];

/**
 * Path of the installed Chromium. playwright-core does not search PATH, nor for all of these names.
 */
export const chromiumPath = () => process.env.CHROMIUM_PATH ?? places.find(existsSync);
