// @vitest-environment node
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { withoutPlaylists, writeCommand } from './command';

const folder = mkdtempSync(join(tmpdir(), 'playlists-'));
/**
 * Runs FFmpeg directly, as on a real phone, because the local phone's own checks would hide an
 * error.
 */
const succeeds = (args: string[]) =>
  spawnSync(process.env.FFMPEG_PATH ?? 'ffmpeg', args, { cwd: folder }).status === 0;

// The playlist cases read this one-second file. Creating it through the limits also proves that
// they still admit lavfi sources.
beforeAll(() => {
  expect(succeeds(withoutPlaylists(['-f', 'lavfi', '-i', 'sine=d=1', 'private.ts']))).toBe(true);
});
afterAll(() => rmSync(folder, { recursive: true }));

// The first list is HLS, the second an ffconcat script named like an MP4, because FFmpeg goes by
// the content and not by the extension.
it.each([
  [
    'a.m3u8',
    `#EXTM3U\n#EXT-X-TARGETDURATION:1\n#EXTINF:1,\n${folder}/private.ts\n#EXT-X-ENDLIST\n`,
  ],
  ['a.mp4', 'ffconcat version 1.0\nfile private.ts\n'],
])('FFmpeg does not open the files listed in %s', (name, list) => {
  writeFileSync(join(folder, name), list);
  // The file in question is the second input, so the limits have to precede both `-i`.
  const read = (file: string) => ['-i', 'private.ts', '-i', file, '-f', 'null', '-'];
  // Without the limits FFmpeg follows the list; otherwise the failure expected next would prove
  // nothing.
  expect(succeeds(read(name))).toBe(true);
  expect(succeeds(withoutPlaylists(read(name)))).toBe(false);
  expect(succeeds(withoutPlaylists(read('private.ts')))).toBe(true);
});

/**
 * Contains separators and quotes of the filter syntax, and `$&`, which `String.replace` would
 * expand in a replacement string.
 */
const LOGO = "a,b;c:'[$&]=\\ 水.png";

it('passes file names with special characters to FFmpeg', () => {
  const make = ['-f', 'lavfi', '-i', 'color=red:s=64x48:d=1', '-frames:v', '1', '-update', '1'];
  expect(succeeds([...make, `./${LOGO}`])).toBe(true);
  // Blanks around names, a leading `sws_flags` and a label outside ASCII must not confuse the
  // parsing and rebuilding of the graph.
  const graph =
    'sws_flags=lanczos; movie = filename={{INPUT}} ,scale=32:-1[标志]; [in][标志]overlay=5';
  const given = ['-autorotate', '-f', 'lavfi', '-i', 'testsrc2=d=1', '-vf', graph, '{{OUTPUT}}'];
  const command = writeCommand(
    given,
    (name) => `${folder}/${name === '{{INPUT}}' ? LOGO : 'a.mkv'}`,
  );
  expect(command).not.toContain('-autorotate');
  expect(succeeds(command)).toBe(true);
});
