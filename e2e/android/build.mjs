/*
 * Rebuilds the Android test bundle only when it is missing or older than its newest source. The
 * paths are relative, so it has to run from the project's root.
 */
import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { run } from '../../scripts/run.mjs';
import { localSettings } from '../../scripts/settings.mjs';

/**
 * A change outside these paths does not cause a new build.
 */
const sources = [
  'src',
  'assets',
  'index.ts',
  'babel.config.cjs',
  'metro.config.cjs',
  'package-lock.json',
];

const changedAt = (path) => {
  const { mtimeMs } = statSync(path);
  const inside = statSync(path).isDirectory()
    ? readdirSync(path).map((name) => join(path, name))
    : [];
  // A folder's own time counts too, as it also changes when a file in it is deleted.
  return Math.max(mtimeMs, ...inside.map(changedAt));
};

/** Has `build:android` build for the local server, apart from a build for users. Gives the script's path. */
export async function ensureAndroidBuilt() {
  const folder = 'dist/android-test';
  const bundle = join(folder, 'index.android.bundle.js');
  if (!existsSync(bundle) || statSync(bundle).mtimeMs < Math.max(...sources.map(changedAt))) {
    const env = { ...localSettings(), ANDROID_DIR: folder };
    await run('npm', ['run', '--silent', 'build:android'], { quiet: true, env });
  }
  return bundle;
}
