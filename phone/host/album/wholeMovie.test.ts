// @vitest-environment node
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, it } from 'vitest';
import { isWholeMovie } from './wholeMovie.ts';

const folder = mkdtempSync(join(tmpdir(), 'movie-'));
const path = join(folder, 'a.mp4');
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Returns the bytes, since the next call overwrites the file.
 */
function made(source: string, ...options: string[]): Buffer {
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', source, ...options, '-y', path]);
  return readFileSync(path);
}
/**
 * With the index moved to the front, cutting off the last byte leaves it readable, so only the box
 * lengths reveal the cut.
 */
const video = made('testsrc2=s=32x32:d=0.2', '-movflags', '+faststart');
const matroska = made('testsrc2=s=32x32:d=0.2', '-f', 'matroska');
const hex = (text: string) => Buffer.from(text, 'hex');
/**
 * An ftyp of 8 bytes, then a moov of 0x400008: its header and 4 MB of video handlers. The lengths
 * add up to the file's size, but there are no samples and no mdat.
 */
const handlersOnly = Buffer.concat([
  Buffer.from('\0\0\0\x08ftyp\0\x40\0\x08moov', 'latin1'),
  Buffer.alloc(0x400000, `hdlr${'\0'.repeat(8)}vide`),
]);

// The repeated marks take 15 KB, so they fit into the 16 KB that are searched, but no cluster
// follows them. An empty file ends where it should, but has no data.
it.each([
  ['a video', video, true],
  ['one that is cut short', video.subarray(0, -1), false],
  ['a sound', made('sine=d=0.2'), false],
  ['an MKV', matroska, true],
  ['an MKV that is cut short', matroska.subarray(0, -1), false],
  ['a sound in MKV', made('sine=d=0.2', '-c:a', 'aac', '-f', 'matroska'), false],
  // Searching these with a pattern that backtracks would never end.
  [
    'an MKV of nothing but marks',
    hex(`1a45dfa300${'18538067010000001654ae6b838101'.repeat(1000)}`),
    false,
  ],
  ['an MP4 of nothing but handlers', handlersOnly, false],
  ['an error page', Buffer.from('<html>Access denied</html>'), false],
  ['nothing', Buffer.alloc(0), false],
])('detects whether a file is a complete video: %s', async (_, bytes, isWhole) => {
  writeFileSync(path, bytes);
  expect(await isWholeMovie(path)).toBe(isWhole);
});
