import { createHash } from 'node:crypto';
import { accessSync, constants, existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { chromiumPath } from './chromium.mjs';
import { chineseFont } from './font.mjs';
import { has, quit, run } from './run.mjs';
import { loadSettings } from './settings.mjs';

/**
 * Loads the settings and installs what is missing.
 * @param {(keyof typeof systemTools)[]} tools
 */
export async function prepare(...tools) {
  loadSettings();
  ensureWritable('node_modules', 'dist');
  await Promise.all([ensurePackages(), ensureTools(...tools)]);
}

/**
 * Creates folders, or quits if another user owns them, which is what `sudo npm start` leaves behind.
 * @param {string[]} folders
 */
export function ensureWritable(...folders) {
  for (const folder of folders) {
    try {
      mkdirSync(folder, { recursive: true });
      accessSync(folder, constants.W_OK);
    } catch {
      quit(
        `Cannot write to ${folder}. If root owns it, run: sudo chown -R ${process.getuid?.()} .`,
      );
    }
  }
}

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
async function ensurePackages() {
  const mark = 'node_modules/.installed';
  if (existsSync(mark) && readFileSync(mark, 'utf8') === packageState()) return;
  console.log('Installing packages…');
  await run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']).catch(() =>
    quit('npm could not install the packages. Once its errors above are solved, start again.'),
  );
  writeFileSync(mark, packageState());
}

/** @type {(command: string, args?: string[]) => () => Promise<boolean>} */
const finds = (command, args) => () => has(command, args);

const systemTools = {
  ffmpeg: {
    isThere: async () =>
      (await has(process.env.FFMPEG_PATH ?? 'ffmpeg')) &&
      (await has(process.env.FFPROBE_PATH ?? 'ffprobe')),
    packages: ['ffmpeg', 'libavcodec-extra'],
  },
  'font-noto-sans-cjk': { isThere: chineseFont, packages: ['fonts-noto-cjk'] },
  // Converts HEIC photos, which FFmpeg cannot read.
  libheif: { isThere: finds('heif-convert', ['--help']), packages: ['libheif-examples'] },
  // Converts TIFFs that FFmpeg cannot decode, such as those with JPEG compression.
  libtiff: { isThere: finds('tiffcp', ['-h']), packages: ['libtiff-tools'] },
  // Converts the colours of CMYK pictures.
  'little-cms2': { isThere: finds('jpgicc', []), packages: ['liblcms2-utils'] },
  // Speech synthesis of the local server; without it, each character becomes a tone.
  'espeak-ng': { isThere: finds('espeak-ng', ['--version']), packages: ['espeak-ng'] },
  // `ps` is used by tests to find leftover processes, and `curl` by a benchmark for comparison.
  procps: { isThere: finds('ps', ['-e']), packages: ['procps'] },
  curl: { isThere: finds('curl', ['--version']), packages: ['curl'] },
  chromium: {
    isThere: () => has(chromiumPath() ?? 'chromium', ['--version']),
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
async function ensureTools(...names) {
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
