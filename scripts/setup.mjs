import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { chromiumPath } from './chromium.mjs';
import { chineseFont } from './font.mjs';
import { has, run } from './run.mjs';

/**
 * Hash of the required and the installed packages. The latter differ if another Node.js version has
 * skipped some.
 */
const packageState = () =>
  ['package-lock.json', 'node_modules/.package-lock.json']
    .reduce(
      (hash, file) => hash.update(existsSync(file) ? readFileSync(file) : ''),
      createHash('sha1'),
    )
    .digest('hex');

/** Installs the npm packages, unless nothing has changed since the last installation. */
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
  // Converts HEIC photos, which FFmpeg cannot read.
  libheif: { isThere: finds('heif-convert', ['--help']), packages: ['libheif-examples'] },
  // Converts the colours of CMYK pictures.
  'little-cms2': { isThere: finds('jpgicc', []), packages: ['liblcms2-utils'] },
  // Speech synthesis of the local server; without it, each character becomes a tone.
  'espeak-ng': { isThere: finds('espeak-ng', ['--version']), packages: ['espeak-ng'] },
  // `ps` is used by tests to find leftover processes, and `curl` by a benchmark for comparison.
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
 * Installs missing tools and the font if possible, otherwise explains how. The app starts without
 * them, too.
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
