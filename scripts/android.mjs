import { copyFileSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
// @ts-expect-error It brings no types.
import { unstable_buildBundleWithConfig as buildBundle } from '@react-native/community-cli-plugin';
import { loadConfig } from 'metro';
import { ensurePages } from './pages.mjs';
import { quit, run } from './run.mjs';
import { loadEnvFile } from './settings.mjs';

// Do not use `loadSettings`: the local server's values must not get into a phone's bundle.
loadEnvFile();
const settings = Object.keys(JSON.parse(readFileSync('src/platform/settings.json', 'utf8')));
const missing = settings.filter((name) => !process.env[name]);
if (missing.length) {
  quit(`Set these in the environment or in .env to build the app: ${missing.join(', ')}`);
}

const folder = process.env.ANDROID_DIR ?? 'dist/android';
const script = `${folder}/index.android.bundle.js`;
await ensurePages();
rmSync(folder, { recursive: true, force: true });
// Bundles the script, and the pictures as Android resources: drawable-xxhdpi/assets_icons_….png.
await buildBundle(
  {
    entryFile: 'index.ts',
    platform: 'android',
    dev: false,
    bundleOutput: script,
    assetsDest: folder,
  },
  await loadConfig(),
);
// The app cannot start without its settings.
const { API_URL } = process.env;
if (!API_URL || !readFileSync(script, 'utf8').includes(API_URL)) {
  throw new Error(`The settings did not get into ${script}`);
}
// Native modules look for these files by name.
mkdirSync(`${folder}/assets`);
copyFileSync(
  'assets/images/poster/default_audio_poster@3x.png',
  `${folder}/assets/default_audio_poster.png`,
);
/** @type {Partial<Record<NodeJS.Platform, string>>} */
const hermesFolders = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };
await run(`node_modules/hermes-compiler/hermesc/${hermesFolders[process.platform]}/hermesc`, [
  ...['-emit-binary', '-O', '-w', '-out', `${folder}/index.android.bundle`, script],
]);
