import { readFileSync } from 'node:fs';
import { quit } from './run.mjs';

const packageFile = new URL('../package.json', import.meta.url);
/**
 * Supported Node.js versions, such as "^22.13.0" and ">=24.3.0".
 * @type {string[]}
 */
const ranges = JSON.parse(readFileSync(packageFile, 'utf8')).engines.node.split(' || ');

/** @param {string} range */
const lowestOf = (range) => range.replace(/^\D+/, '');
/** @param {string} version */
const majorOf = (version) => version.split('.')[0];

/** @type {(range: string, version: string) => boolean} */
const isIn = (range, version) => {
  const lowest = lowestOf(range);
  const isNewer = version.localeCompare(lowest, 'en', { numeric: true }) >= 0;
  return isNewer && (range.startsWith('>=') || majorOf(version) === majorOf(lowest));
};

/**
 * Returns why the app cannot run on this system; undefined if it can.
 * @param {string} platform
 * @param {string} version
 */
export function systemFault(platform, version) {
  if (platform === 'win32') return 'This app runs on Linux and macOS; on Windows, start it in WSL.';
  if (ranges.some((range) => isIn(range, version))) return;
  const oldest = ranges.map(lowestOf).join(', ');
  return `Node.js ${version} cannot run this app: install the current LTS version (the oldest that work are ${oldest}).`;
}

/**
 * Exits on an unsupported system. Otherwise, packages installed by another Node.js would fail later
 * with misleading advice.
 */
export function requireSystem() {
  const fault = systemFault(process.platform, process.versions.node);
  if (fault) quit(fault);
}
