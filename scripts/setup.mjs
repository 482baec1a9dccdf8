import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { chromiumPath } from './chromium.mjs';
import { chineseFont } from './font.mjs';
import { has, run } from './run.mjs';

/** What is wanted, and what npm says is there: another Node.js may have left some of it out. */
const packageState = () =>
  ['package-lock.json', 'node_modules/.package-lock.json']
    .reduce(
      (hash, file) => hash.update(existsSync(file) ? readFileSync(file) : ''),
      createHash('sha1'),
    )
    .digest('hex');

/** Installs the packages unless they are as the last installation left them. */
export async function ensurePackages() {
  const mark = 'node_modules/.installed';
  if (existsSync(mark) && readFileSync(mark, 'utf8') === packageState()) return;
  console.log('Installing packages…');
  await run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(mark, packageState());
}

/** @type {(command: string, args?: string[]) => () => Promise<boolean>} */
const finds = (command, args) => () => has(command, args);

const systemTools = {
  ffmpeg: {
    isThere: finds(process.env.FFMPEG_PATH ?? 'ffmpeg'),
    packages: ['ffmpeg', 'libavcodec-extra'],
  },
  'font-noto-sans-cjk': { isThere: chineseFont, packages: ['fonts-noto-cjk'] },
  // Reads the HEIC photos that FFmpeg cannot.
  libheif: { isThere: finds('heif-convert', ['--help']), packages: ['libheif-examples'] },
  // Reads the colours of pictures for print.
  'little-cms2': { isThere: finds('jpgicc', []), packages: ['liblcms2-utils'] },
  // The local server's voice; without it a tone stands for each character.
  'espeak-ng': { isThere: finds('espeak-ng', ['--version']), packages: ['espeak-ng'] },
  // Tests look for processes that were left behind; a benchmark compares a download with curl's.
  procps: { isThere: finds('ps', ['-e']), packages: ['procps'] },
  curl: { isThere: finds('curl', ['--version']), packages: ['curl'] },
  chromium: {
    isThere: finds(chromiumPath() ?? 'chromium', ['--version']),
    packages: ['chromium-headless-shell', 'fonts-noto-color-emoji'],
  },
};

/** @param {string[]} args */
const aptGet = (...args) =>
  run('apt-get', args, { quiet: true, env: { DEBIAN_FRONTEND: 'noninteractive' } });

/**
 * Installs a missing tool, or the font, where that is possible, else says how; the app also starts without it.
 * @param {(keyof typeof systemTools)[]} names
 */
export async function ensureTools(...names) {
  /** @type {typeof names} */
  const missing = [];
  for (const name of [...names, /** @type {const} */ ('font-noto-sans-cjk')]) {
    if (!(await systemTools[name].isThere())) missing.push(name);
  }
  if (!missing.length) return;
  const packages = missing.flatMap((name) => systemTools[name].packages);
  if (process.getuid?.() === 0 && (await has('apt-get', ['--version']))) {
    console.log(`Installing ${packages.join(' ')}…`);
    try {
      await aptGet('update');
      return await aptGet('install', '-y', '--no-install-recommends', ...packages);
    } catch (error) {
      console.warn(/** @type {Error} */ (error).message);
    }
  }
  const install =
    process.platform === 'darwin'
      ? `brew install ${missing.join(' ')}`
      : `sudo apt install ${packages.join(' ')} (on Debian and Ubuntu)`;
  console.warn(`Missing: ${missing.join(', ')}. To install: ${install}`);
}
