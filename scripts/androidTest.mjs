import { buildOnChange } from './build.mjs';
import { run } from './run.mjs';
import { localSettings } from './settings.mjs';

const folder = 'dist/android-test';
const sources = ['index.ts', 'babel.config.cjs', 'metro.config.cjs', 'scripts/android.mjs'];

/**
 * Runs `build:android` with the local server's settings, in a separate folder. Returns the path of
 * the script.
 */
export async function ensureAndroidBuilt() {
  const env = { ...localSettings(), ANDROID_DIR: folder };
  await buildOnChange(folder, sources, () =>
    run('npm', ['run', '--silent', 'build:android'], { quiet: true, env }),
  );
  return `${folder}/index.android.bundle.js`;
}
