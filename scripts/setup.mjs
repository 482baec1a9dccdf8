import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { chromiumPath } from './chromium.mjs';
import { has, run } from './run.mjs';

/** Installs the packages when they are missing or older than the lock file. */
export async function ensurePackages() {
  const mark = 'node_modules/.installed';
  const wanted = createHash('sha1').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return;
  console.log('正在安装依赖…');
  await run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(mark, wanted);
}

const fonts = ['fonts-noto-cjk', 'fonts-noto-color-emoji'];

const systemTools = {
  ffmpeg: {
    command: process.env.FFMPEG_PATH ?? 'ffmpeg',
    packages: ['ffmpeg', 'libavcodec-extra', ...fonts],
  },
  // Reads the HEIC photos that FFmpeg cannot.
  libheif: { command: 'heif-convert', version: ['--help'], packages: ['libheif-examples'] },
  // The local server's voice; without it a tone stands for each character.
  'espeak-ng': { command: 'espeak-ng', version: ['--version'], packages: ['espeak-ng'] },
  // Tests look for processes that were left behind; a benchmark compares a download with curl's.
  procps: { command: 'ps', version: ['-e'], packages: ['procps'] },
  curl: { command: 'curl', version: ['--version'], packages: ['curl'] },
  chromium: {
    command: chromiumPath() ?? 'chromium',
    version: ['--version'],
    packages: ['chromium-headless-shell', ...fonts],
  },
};

const aptGet = (...args) =>
  run('apt-get', args, { quiet: true, env: { DEBIAN_FRONTEND: 'noninteractive' } });

/** Installs a missing tool where that is possible, else says how; the app also starts without it. */
export async function ensureTools(...names) {
  const missing = [];
  for (const name of names) {
    const { command, version } = systemTools[name];
    if (!(await has(command, version))) missing.push(name);
  }
  if (!missing.length) return;
  const packages = [...new Set(missing.flatMap((name) => systemTools[name].packages))];
  if (process.getuid?.() === 0 && (await has('apt-get', ['--version']))) {
    console.log(`正在安装 ${packages.join(' ')}…`);
    try {
      await aptGet('update');
      return await aptGet('install', '-y', '--no-install-recommends', ...packages);
    } catch (error) {
      console.warn(error.message);
    }
  }
  console.warn(`缺少 ${missing.join('、')}。安装方法：apt install ${packages.join(' ')}`);
  console.warn(
    `（macOS：brew install ${missing.join(' ')}；Windows：winget install ${missing.join(' ')}）`,
  );
}
