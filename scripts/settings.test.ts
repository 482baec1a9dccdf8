// @vitest-environment node
import { spawnSync } from 'node:child_process';
import { expect, test } from 'vitest';

const code = `import('./scripts/settings.mjs').then(({ loadSettings }) => {
  loadSettings();
  console.log(process.env.PORT, process.env.API_URL);
})`;

// In the first row, the empty PORT is deleted and so printed as undefined. The second has letters
// O instead of zeros.
test.each([
  [{ PORT: '', API_URL: 'https://api.example.com/' }, 'undefined https://api.example.com'],
  [{ PORT: '41OO' }, 'PORT=41OO is not a port number (1 to 65535).'],
  [{ FFMPEG_PATH: '/gone/ffmpeg' }, 'FFMPEG_PATH=/gone/ffmpeg does not exist.'],
  [{ API_URL: 'api.example.com' }, expect.stringMatching(/^API_URL=api.example.com is not a URL/)],
])('checks %j', (env, said) => {
  // Needs its own process, because loadSettings changes the environment and the folder, and exits
  // on a bad value.
  const run = spawnSync(process.execPath, ['-e', code], {
    encoding: 'utf8',
    env: { PATH: process.env.PATH, ...env },
  });
  expect((run.stdout + run.stderr).trim()).toEqual(said);
});
