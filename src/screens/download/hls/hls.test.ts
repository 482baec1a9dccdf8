// @vitest-environment node
import '../testing/app';

import { execFileSync } from 'node:child_process';
import { createCipheriv } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { fileSystem } from '@/platform/fileSystem';
import { parseMediaPlaylist } from '@/services/hls/playlist';
import { wait } from '@/services/waiting';
import { DownloadGroup } from '../engines/DownloadGroup';
import { workFile } from '../model/workFolder';
import { phoneDir, workFolder } from '../testing/app';
import { downloadM3u8ToMp4 } from './downloadM3u8ToMp4';

// Runs downloadM3u8ToMp4 against a local HTTP server and checks the finished MP4 with ffprobe.
// FFmpeg first cuts short test clips into one-second segments of ten frames, so a frame count
// tells how many segments were saved. A test hands download() a map from paths to answers; the
// server takes its replies from that map or from the clips and notes each path it is asked for.
// The map, the notes, the warnings, the clock offset and the file counter are shared by the whole
// module, so the tests have to run one after another. Lowering the counter before a second
// download() makes it a further attempt at the same video, which finds the files that the first
// one left.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });

/**
 * A string or a Buffer is sent as a complete response with status 200. A function gets the
 * response object and may set a status, break the connection, or leave the request hanging.
 */
type Answer = string | Buffer | ((response: ServerResponse, request: IncomingMessage) => void);
/**
 * A list of responses is returned in turn, and the last one repeats. Other paths return the
 * fixtures.
 */
type Site = Record<string, Answer | Answer[]>;

const folder = join(phoneDir, 'site');
const file = (name: string) => readFileSync(join(folder, name));
/**
 * Replaced by download(). The server also changes it, since used answers are removed from its
 * lists.
 */
let site: Site = {};
let asked: string[] = [];
const server = createServer((request, response) => {
  // The query stays part of the path, so a key such as 'far/best?x=/1' has to contain it.
  const path = request.url!.slice(1);
  asked.push(path);
  // A path that the site doesn't name falls back to a fixture, and readFileSync throws if there is
  // none. A test can therefore leave out a path that must not be requested. Flattening turns a
  // single answer into a list of one; a Buffer is no array, so it stays in one piece.
  const answers = [site[path] ?? file(path)].flat();
  // The first answer is removed only while another one follows. With [a, b], the requests get a,
  // b, b and so on.
  if (answers.length > 1) site[path] = answers.slice(1);
  const [answer] = answers;
  if (typeof answer === 'function') answer(response, request);
  else response.end(answer);
});
/**
 * A function, because the port is chosen by the system and is known only when the server listens.
 */
const address = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

beforeAll(async () => {
  mkdirSync(folder);
  // A key frame every 10 frames at 10 frames per second lets FFmpeg cut exactly at each second, so
  // the source of 3 seconds gives the segments 0, 1 and 2. A list size of 0 keeps all of them in
  // the playlist.
  const cut = (name: string, ending: string, options: string) =>
    `${options} -g 10 -hls_time 1 -hls_list_size 0 -hls_fmp4_init_filename ${name}.mp4 -hls_segment_filename ${name}%d.${ending} ${name}.m3u8`;
  // Both inputs come first, then one output per cut(), whose options only apply to its own files.
  // The clips of 'ad' differ from those of 't' in picture size and sample rate; 'v' has no sound
  // and 'a' no picture.
  const command = [
    '-v error -f lavfi -i testsrc2=s=64x48:r=10:d=3 -f lavfi -i sine=d=3',
    cut('t', 'ts', '-map 0 -map 1'),
    cut('f', 'm4s', '-map 0 -map 1 -hls_segment_type fmp4'),
    cut('ad', 'ts', '-map 0 -map 1 -ar 22050 -s 32x24'),
    cut('v', 'ts', '-map 0'),
    cut('a', 'ts', '-map 1'),
    cut('h', 'ts', '-map 0 -c:v libx265'),
  ];
  // Joined and split again at the spaces, so no single argument may contain a space.
  execFileSync(process.env.FFMPEG_PATH || 'ffmpeg', command.join(' ').split(' '), { cwd: folder });
  // Has tables, but no frames.
  writeFileSync(join(folder, 'z.ts'), file('t0.ts').subarray(0, 188 * 3));
  await once(server.listen(0, '127.0.0.1'), 'listening');
});
afterAll(() => server.close());

/**
 * Without an end tag, the playlist may still grow, so the app has to load it again.
 */
const open = (...lines: string[]) => ['#EXTM3U', ...lines].join('\r\n');
const list = (...lines: string[]) => open(...lines, '#EXT-X-ENDLIST');
/**
 * The first segment gets the given number. After open('t0.ts', 't1.ts'), live(1, 't1.ts', 't2.ts')
 * is the same stream without its oldest segment: t1.ts keeps number 1 and t2.ts is number 2.
 */
const live = (first: number, ...lines: string[]) =>
  open(`#EXT-X-MEDIA-SEQUENCE:${first}`, ...lines);
const plain = list('t0.ts', 't1.ts', 't2.ts');
const status =
  (code: number, headers = {}, body?: Buffer) =>
  (response: ServerResponse) =>
    void response.writeHead(code, headers).end(body);
/**
 * The real clock has to be taken before it is replaced, or the replacement would call itself.
 */
const { now } = Date;
/**
 * Milliseconds that the clock is ahead. It is never set back, so time doesn't run backwards
 * between tests. Timers are not affected: wait() and setTimeout still take real time.
 */
let skipped = 0;
vi.spyOn(Date, 'now').mockImplementation(() => now() + skipped);
/** A minute passes with each request, so that no test has to wait until the app gives up. */
const persistently =
  (answer: (...args: [ServerResponse, IncomingMessage]) => void): Answer =>
  async (...args) => {
    // The other segments arrive first.
    await wait(1000);
    skipped += 60_000;
    answer(...args);
  };
/**
 * Closes the connection without any response, as a network failure would.
 */
const lost = (response: ServerResponse) => void response.destroy();
/** The same for a playlist, at which no segment is arriving. */
const isOver =
  (answer: string | ((response: ServerResponse) => void)): Answer =>
  (response) => {
    skipped += 60_000;
    if (typeof answer === 'function') answer(response);
    else response.end(answer);
  };
const isGone = isOver(status(404));
/** As often as the phone itself requests a file before it fails. */
const lostForSeconds = Array<Answer>(7).fill(lost);
/**
 * One byte more than half, so that a transport stream is never cut between two packets of 188
 * bytes. Ten packets are 1880 bytes, of which 941 remain: five packets and one byte.
 */
const half = (name: string) => file(name).subarray(0, (file(name).length >> 1) + 1);
/** Ends between two packets, inside the first frame. */
const start = (name: string) => file(name).subarray(0, 188 * 5);
/**
 * Tells a length of one second for each segment, which the plain list does not.
 */
const timed = list(...['t0.ts', 't1.ts', 't2.ts'].flatMap((name) => ['#EXTINF:1,', name]));
const key = Buffer.alloc(16, 7);
/**
 * The IV is zero except for its last byte. A segment sealed with 5 thus opens with the IV that
 * follows from segment number 5, and one sealed with 9 needs IV=0x09 in the playlist.
 */
function sealed(name: string, lastOfIv: number): Buffer {
  const cipher = createCipheriv('aes-128-cbc', key, Buffer.alloc(16).fill(lastOfIv, 15));
  return Buffer.concat([cipher.update(file(name)), cipher.final()]);
}

/**
 * Number of the current video. A test lowers it by one to let the next download() use the same
 * file names again.
 */
let count = 0;
let warnings: string[] = [];
/**
 * Called when the app reports that a broadcast is quiet. A test that sets it has to put the empty
 * function back, or later downloads would run it too.
 */
let onQuiet = () => {};
/**
 * Starts a download without waiting for it, so that a test can pause it or watch its files
 * meanwhile. `ended` settles with the result. The site, the noted requests and the warnings start
 * afresh, but the files of earlier downloads stay in the work folder.
 */
function download(given: Site, headers?: Record<string, string>, onFetched = () => {}) {
  [site, asked, warnings] = [given, [], []];
  const name = `video${++count}.mp4`;
  const outputPath = workFile(name);
  const { signal } = new AbortController();
  const downloads = new DownloadGroup(name, signal);
  const ended = downloadM3u8ToMp4({
    m3u8Url: `${address()}/list`,
    outputPath,
    downloads,
    headers,
    onStatistics() {},
    onBroadcast() {},
    onFailure() {},
    // Looks the function up when it is called, so a test may still set it after download() has
    // returned.
    onQuiet: () => onQuiet(),
    // The same warning is kept once, however often it is reported, so tests can compare the whole
    // list.
    onWarning: (text) => warnings.includes(text) || warnings.push(text),
    signal,
    onFetched,
  });
  // Finds the video itself as well as its segments and playlists, since their names contain that
  // of the video.
  const left = () => workFolder().filter((path) => path.includes(name));
  return { ended, downloads, outputPath, left };
}

/**
 * Counts the frames by decoding them, so frames that the container merely announces don't count.
 * The picture has to be the first stream and the sound the second. The length of the sound is
 * rounded, as its encoded blocks seldom end exactly at a full second.
 */
function contentOf(path: string) {
  const command = '-v error -of json -count_frames -show_streams'.split(' ');
  const told = execFileSync(process.env.FFPROBE_PATH || 'ffprobe', [...command, path]);
  const [picture, sound] = JSON.parse(`${told}`).streams;
  return { frames: Number(picture.nb_read_frames), sound: Math.round(sound.duration) };
}

// Each site is made inside its test, because the fixtures and the port don't exist yet when this
// table is read. The number is the expected length in seconds, 3 if left out. Five inserted clips
// give 5, with the one without sound included. Where the separate sound lacks its segment 1, the
// picture loses that second too, which leaves 2.
test.each<[string, () => Site, number?]>([
  [
    'a segment that is cut once, and one that is a page once',
    () => ({
      list: plain,
      't0.ts': ['<html>Busy</html>', file('t0.ts')],
      't1.ts': [half('t1.ts'), file('t1.ts')],
    }),
  ],
  [
    'a segment that is cut between its packets once',
    () => ({ list: timed, 't1.ts': [start('t1.ts'), file('t1.ts')] }),
  ],
  ['lengths that are told wrong', () => ({ list: timed.replaceAll('INF:1', 'INF:10') })],
  ['fragments of MP4', () => ({ list: file('f.m3u8') })],
  [
    'variants behind a redirect, with the sound apart',
    () => ({
      list: status(302, { location: '/far/master' }),
      'far/master': open(
        '#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",URI="/missing"',
        '#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",DEFAULT=YES,URI="../a.m3u8"',
        '#EXT-X-STREAM-INF:BANDWIDTH=1,RESOLUTION=32x24',
        'missing',
        '#EXT-X-STREAM-INF:BANDWIDTH=2,CODECS="a,b",RESOLUTION=64x48,AUDIO="a"',
        'best?x=/1',
      ),
      'far/best?x=/1': status(
        ...([200, { 'content-encoding': 'gzip' }] as const),
        gzipSync(list('/v0.ts', '../v1.ts', `${address().slice(5)}/v2.ts`)),
      ),
    }),
  ],
  [
    'ranges of one file',
    () => {
      const parts = ['t0.ts', 't1.ts', 't2.ts'].map(file);
      // Only the first range states an offset. The others follow directly after the range before
      // them, so a wrong start would shift all three.
      const ranges = parts.map(
        ({ length }, index) => `#EXT-X-BYTERANGE:${length}${index ? '' : '@3'}`,
      );
      // Three foreign bytes at the start make the first range begin at 3, so a download that
      // ignores offsets would fail.
      const all = Buffer.concat([Buffer.from('GIF'), ...parts]);
      return { list: list(...ranges.flatMap((range) => [range, 'all'])), all };
    },
  ],
  [
    'keys that change',
    () => ({
      list: list(
        '#EXT-X-MEDIA-SEQUENCE:5',
        '#EXT-X-KEY:METHOD=AES-128,URI="key"',
        '0',
        `#EXT-X-KEY:METHOD=AES-128,URI="data:;base64,${key.toString('base64')}",IV=0x09`,
        '1',
        '#EXT-X-KEY:METHOD=NONE',
        't2.ts',
      ),
      key,
      0: sealed('t0.ts', 5),
      1: sealed('t1.ts', 9),
    }),
  ],
  [
    'segments disguised as pictures',
    () => ({
      list: list('t0.ts', '1.png', 't2.ts'),
      '1.png': Buffer.concat([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), key, file('t1.ts')]),
    }),
  ],
  [
    'inserted clips of another format, and without sound',
    () => ({
      list: list(
        ...['t0.ts', 'ad0.ts', 'v0.ts', 't1.ts'].flatMap((name) => ['#EXT-X-DISCONTINUITY', name]),
        't2.ts',
      ),
    }),
    5,
  ],
  [
    'a playlist whose URLs expire during the download',
    () => ({ list: [list('t0.ts', 'old', 't2.ts'), plain], old: status(403) }),
  ],
  ['a playlist that still grows', () => ({ list: [open('t0.ts'), plain] })],
  [
    'a playlist that grows while the connection is lost',
    () => ({
      list: [open('t0.ts'), open('t0.ts', 't1.ts'), ...lostForSeconds, plain],
      't1.ts': [...lostForSeconds, file('t1.ts')],
    }),
  ],
  [
    'a playlist that grows until its URL expires',
    () => ({ list: [open('t0.ts'), open('t0.ts', 't1.ts', 't2.ts'), isOver(status(403))] }),
  ],
  [
    'a live stream whose playlist is deleted at the end',
    () => ({ list: [open('t0.ts', 't1.ts'), live(1, 't1.ts', 't2.ts'), isGone] }),
  ],
  [
    'a live stream with a gap and a segment that is gone',
    () => ({ list: [open('t0.ts'), live(2, 't1.ts', 'x'), isGone], x: status(404) }),
    2,
  ],
  [
    'a live stream whose separate sound has a gap',
    () => ({
      list: open(
        '#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",URI="sound"',
        '#EXT-X-STREAM-INF:BANDWIDTH=1,AUDIO="a"',
        'picture',
      ),
      picture: [open('v0.ts'), live(1, 'v1.ts', 'v2.ts'), isGone],
      sound: [open('a0.ts'), live(1, 'x', 'a2.ts'), isGone],
      x: status(404),
    }),
    2,
  ],
])('%s: the video has all frames and the complete sound', async (what, siteOf, seconds = 3) => {
  const { ended, outputPath, left } = download(siteOf());
  // With 0 digits, the duration may differ by less than half a second.
  expect(await ended).toBeCloseTo(seconds, 0);
  expect(contentOf(outputPath)).toEqual({ frames: seconds * 10, sound: seconds });
  // The segments of a broadcast stay until the video is in the album.
  const segments = left().filter((path) => path !== outputPath);
  // The name of the row decides what is expected here: one that contains "live" or "grows" stands
  // for a broadcast, whose segments must still be there. Renaming a row can therefore break its
  // test.
  expect(segments.length > 0).toBe(/live|grows/.test(what));
});

test('an HEVC stream becomes an MP4 that Apple devices play', async () => {
  const { ended, outputPath } = download({ list: file('h.m3u8') });
  await ended;
  // The tag is searched for in the raw bytes. Apple's players expect HEVC in an MP4 under hvc1 and
  // refuse the other common tag, hev1.
  expect(readFileSync(outputPath).includes('hvc1')).toBe(true);
});

// A wrong IV only damages the first 16 bytes of a segment, which usually doesn't affect its frames.
test('a key without an IV uses the segment number', () => {
  const text = list('#EXT-X-MEDIA-SEQUENCE:26', '#EXT-X-KEY:METHOD=AES-128,URI="key"', '0');
  const [segment] = parseMediaPlaylist(text, 'https://example.com/').segments;
  // 26 is 1a in hexadecimal, filled up with zeros to 32 digits, which are the 16 bytes of an IV.
  expect(segment?.key?.iv).toBe('1a'.padStart(32, '0'));
});

const damaged = '视频分片不完整或已损坏';
// The second column is a part of the expected error message. The playlist that names itself is
// opened at the depths 0 to 3 and refused at depth 4, since MAX_NESTING is 3; without that limit
// it would load itself forever.
test.each<[string, string, () => Site]>([
  ['a missing segment', 'HTTP 404', () => ({ list: plain, 't1.ts': status(404) })],
  ['an expired segment', 'HTTP 403', () => ({ list: plain, 't1.ts': status(403) })],
  ['a page for a segment', damaged, () => ({ list: plain, 't1.ts': '<html>Gone</html>' })],
  [
    'a page in UTF-16',
    damaged,
    () => ({ list: plain, 't1.ts': Buffer.from('\ufeff<html>Gone</html>', 'utf16le') }),
  ],
  [
    'a clip of another kind for a segment',
    '视频分片的格式不一致',
    () => ({ list: plain, 't1.ts': Buffer.concat([file('f.mp4'), file('f1.m4s')]) }),
  ],
  ['half a fragment', damaged, () => ({ list: file('f.m3u8'), 'f1.m4s': half('f1.m4s') })],
  [
    'a wrong key',
    damaged,
    () => ({
      list: list('#EXT-X-KEY:METHOD=AES-128,URI="key"', '0'),
      0: sealed('t0.ts', 0),
      key: Buffer.alloc(16),
    }),
  ],
  [
    'a key that only a player gets',
    '视频已加密，无法下载',
    () => ({ list: list('#EXT-X-KEY:METHOD=SAMPLE-AES,URI="key"', 't0.ts') }),
  ],
  ['a local file', '播放列表含有无效的地址', () => ({ list: list(`file://${folder}/t0.ts`) })],
  ['a page for the playlist', '播放列表无效', () => ({ list: '<html>Gone</html>' })],
  [
    'a playlist that names itself',
    '播放列表无效',
    () => ({ list: open('#EXT-X-STREAM-INF:BANDWIDTH=1', 'list') }),
  ],
])('%s fails the download and leaves no file', async (_, message, siteOf) => {
  const { ended, left } = download(siteOf());
  await expect(ended).rejects.toThrow(message);
  // Polled, so files that vanish shortly after the rejection are accepted. They are cleared only
  // if the error is not a temporary one and restoreRecordings finds nothing to keep.
  await expect.poll(left).toEqual([]);
});

test("sends cookies only to the playlist's own server, including those it has set", async () => {
  const cookies: Record<string, string | undefined> = {};
  const noting =
    (name: string): Answer =>
    (response, { headers }) => {
      cookies[name] = headers.cookie;
      response.end(file(name));
    };
  // The same server under another host name, which counts as a foreign one for cookies.
  const text = list('t0.ts', `${address().replace('127.0.0.1', 'localhost')}/t1.ts`);
  const setting = status(200, { 'set-cookie': 'pass=2; Path=/' }, Buffer.from(text));
  const given = { list: setting, 't0.ts': noting('t0.ts'), 't1.ts': noting('t1.ts') };
  await download(given, { Cookie: 'id=1' }).ended;
  // The cookie set by the playlist's response is sent along with the given one, but neither goes
  // to the other host.
  expect(cookies).toEqual({ 't0.ts': 'pass=2; id=1', 't1.ts': undefined });
});

test('a pause ends the recording of an endless live stream', async () => {
  const { ended, downloads, outputPath, left } = download({
    list: [open('t0.ts', 't1.ts'), live(1, 't1.ts', 't2.ts')],
  });
  // Waits until the third segment is stored. As the last playlist has dropped t0.ts, this is known
  // to be a live stream.
  await expect.poll(() => left().some((path) => path.endsWith('s_2.media'))).toBe(true);
  // Resumed at once, so the recording has to end because a pause took place, not because it is
  // still paused.
  downloads.pause();
  downloads.resume();
  await ended;
  expect(contentOf(outputPath).frames).toBe(30);
});

test('pauses do not end the download of a playlist that still grows', async () => {
  // t0.ts stays listed all the time, so nothing shows that this is live. The fifth list is the
  // last without an end; the sixth adds the other two segments.
  const { ended, downloads, outputPath } = download({
    list: [...Array<string>(5).fill(open('t0.ts')), plain],
  });
  for (let requests = 1; requests <= 4; requests++) {
    // The count has to match exactly: each pause may lead to one further request of the playlist,
    // and none of them may end the download.
    await expect.poll(() => asked.filter((path) => path === 'list').length).toBe(requests);
    await expect.poll(() => asked).toContain('t0.ts');
    // Gives the app time to handle the response, so that the pause falls into the wait before the
    // next reload.
    await new Promise((resolve) => setTimeout(resolve, 200));
    downloads.pause();
    downloads.resume();
  }
  await ended;
  expect(contentOf(outputPath).frames).toBe(30);
});

test('a pause in the middle of a segment ends the recording of a live stream before it', async () => {
  // Sends half of the segment and then leaves the connection open, so the segment keeps arriving
  // until the pause.
  const stall: Answer = (response) => response.write(half('t2.ts'));
  const { ended, downloads, outputPath } = download({
    list: [open('t0.ts', 't1.ts'), live(1, 't1.ts'), live(1, 't1.ts', 't2.ts')],
    't2.ts': stall,
  });
  await expect.poll(() => asked).toContain('t2.ts');
  // Not resumed: the recording has to be finished and written while the download is paused.
  downloads.pause();
  await ended;
  expect(contentOf(outputPath).frames).toBe(20);
});

test('segments that disappear during a pause only end the recording', async () => {
  const stall: Answer = (response) => response.write(half('t2.ts'));
  const { ended, downloads, outputPath } = download({
    list: [open('t0.ts', 't1.ts', 't2.ts'), isGone],
    't2.ts': [stall, status(404)],
  });
  await expect.poll(() => asked).toContain('t2.ts');
  // Leaves time for t0.ts and t1.ts to arrive, so that only t2.ts is affected by the pause.
  await new Promise((resolve) => setTimeout(resolve, 500));
  downloads.pause();
  downloads.resume();
  await ended;
  expect(contentOf(outputPath).frames).toBe(20);
});

test.each([
  ['is saved without it if the broadcast is live', [live(2, 't2.ts'), isGone], 20],
  [
    'fails if the playlist keeps it',
    [isOver(open('t0.ts', 'x', 't2.ts'))],
    '视频分片不完整或已损坏',
  ],
])('a recording with a broken segment at its start %s', async (_, later, expected) => {
  const list = [open('t0.ts', 'x', 't2.ts'), ...later];
  const { ended, outputPath } = download({ list, x: half('t1.ts') });
  // A text in the last column is the expected error, a number the expected count of frames.
  if (typeof expected === 'string') return expect(ended).rejects.toThrow(expected);
  await ended;
  expect(contentOf(outputPath).frames).toBe(expected);
});

// The same files are left if the app is closed at that moment.
test.each<[string, string, Answer]>([
  ['has deleted its first segments', live(1, 't1.ts', 't2.ts'), status(404)],
  ['is over', open('t0.ts', 't1.ts', 't2.ts'), status(404)],
  ['has begun anew', open('t0.ts', 't1.ts', 't2.ts'), list('f0.m4s')],
  ['goes on', open('t0.ts', 't1.ts'), plain],
])('a recording that did not fit is saved later, when the broadcast %s', async (_, then, later) => {
  // There is plenty of room while the segments arrive. The callback, which runs once they are all
  // there, takes it away, so only writing the MP4 fails.
  const full = vi.spyOn(fileSystem, 'freeSpace').mockResolvedValue(1e9);
  const first = download({ list: [open('t0.ts', 't1.ts'), then, isOver(then)] }, undefined, () => {
    full.mockResolvedValue(1000);
  });
  await expect(first.ended).rejects.toThrow('存储空间不足');
  // Nothing but the finished segments, their list and the playlist may be left; an unfinished MP4
  // would show up here.
  expect(first.left().filter((path) => !/_hls_s_(\d+\.media|list)$|playlist$/.test(path))).toEqual(
    [],
  );
  full.mockRestore();
  // The same video name again, so the second attempt finds the segments of the first.
  count--;
  const { ended, outputPath } = download({ list: later });
  await ended;
  expect(contentOf(outputPath).frames).toBe(30);
});

test('a recording that is saved later still tells that its sender had begun to count anew', async () => {
  const full = vi.spyOn(fileSystem, 'freeSpace').mockResolvedValue(1e9);
  // The new count has reached 2 here. The earlier segments had the numbers 0 and 1, so t2.ts fits
  // on as if nothing had happened, and only the shorter lists before it reveal the restart. No
  // answer exists for x, as its numbers 0 and 1 are recorded already.
  const last = live(1, 'x', 't2.ts');
  const anew = [open('t0.ts', 't1.ts'), ...Array<string>(7).fill(open('x')), last, isOver(last)];
  const first = download({ list: anew }, undefined, () => full.mockResolvedValue(1000));
  await expect(first.ended).rejects.toThrow('存储空间不足');
  full.mockRestore();
  count--;
  // The site is empty, so the video and its warning have to come from the work folder without a
  // single request.
  await download({}).ended;
  expect(warnings).toEqual(['直播曾中断，缺少部分内容']);
});

test('a recording ends while there is room to save it', async () => {
  // The room stays at two and a half segments for the whole test, so the recording has to stop
  // after t0.ts, though the playlist offers more.
  const full = vi.spyOn(fileSystem, 'freeSpace').mockResolvedValue(file('t0.ts').length * 2.5);
  const growing = [open('t0.ts'), open('t0.ts', 't1.ts'), plain];
  const { ended, outputPath } = download({ list: growing });
  await ended;
  full.mockRestore();
  expect(contentOf(outputPath).frames).toBe(10);
});

test('resuming after a stalled segment requests only that segment again', async () => {
  const stall: Answer = (response) => response.write(half('t1.ts'));
  const { ended, downloads, outputPath, left } = download({
    list: plain,
    't1.ts': [stall, file('t1.ts')],
  });
  const whole = () => left().filter((path) => path.endsWith('.media'));
  // The two whole segments are t0.ts and t2.ts. The one that stalls has no file with this ending
  // yet.
  await expect.poll(whole).toHaveLength(2);
  downloads.pause();
  downloads.resume();
  await ended;
  expect(contentOf(outputPath).frames).toBe(30);
  // Sorted, because segments are fetched side by side and arrive in no fixed order.
  expect(asked.sort()).toEqual(['list', 't0.ts', 't1.ts', 't1.ts', 't2.ts']);
});

test.each<[string, Answer, string]>([
  ['a lost connection', persistently(lost), '网络连接失败'],
  // The phone gives up at once if it has to wait for so long.
  ['a server that stays busy', persistently(status(429, { 'retry-after': '200' })), 'HTTP 429'],
])('after %s, the next attempt requests only what is missing', async (_, answer, message) => {
  const first = download({ list: plain, 't1.ts': answer });
  await expect(first.ended).rejects.toThrow(message);
  count--;
  const { ended, outputPath } = download({ list: plain });
  await ended;
  expect(contentOf(outputPath).frames).toBe(30);
  // The first attempt failed with a temporary error, so its segments were kept, and only the
  // playlist and the failed segment are requested.
  expect(asked).toEqual(['list', 't1.ts']);
});

test('what has arrived of a broadcast is saved if its playlist is gone at the next attempt', async () => {
  // Numbers that begin at 7 show that earlier segments were dropped. Together with the 404 of the
  // next attempt, this makes fetchStream take the stream for a broadcast and save the part it has.
  // Beginning at 0 or 1, it might be a stored video, and the error would be thrown.
  const list = live(7, 't0.ts', 't1.ts', 't2.ts');
  const first = download({ list, 't2.ts': persistently(lost) });
  await expect(first.ended).rejects.toThrow('网络连接失败');
  count--;
  const { ended, outputPath } = download({ list: status(404) });
  await ended;
  expect(contentOf(outputPath).frames).toBe(20);
  expect(warnings).toEqual(['直播曾中断，缺少部分内容']);
});

test.each<[string, (name: string) => string, (name: string) => string, number]>([
  ['signs its paths anew', (name) => name, (name) => `new/${name}`, 2],
  [
    'has another quality in its query',
    (name) => (name === 'z.ts' ? 'z.ts?q=1' : `v0.ts?q=1&${name}`),
    (name) => `${name}?q=2`,
    4,
  ],
])(
  'an interrupted video without an end tag comes whole when its playlist %s',
  async (_, ...given) => {
    const names = ['t0.ts', 't1.ts', 't2.ts', 'z.ts'];
    const [before, now, requests] = given;
    const [old, signed] = [names.map(before), names.map(now)];
    // The first file name within a path selects the content. So 'v0.ts?q=1&t1.ts' serves v0.ts,
    // while 'new/t1.ts' serves t1.ts.
    const served = (paths: string[], padding = Buffer.alloc(0)) =>
      Object.fromEntries(
        paths.map((path) => [path, Buffer.concat([file(/\w+\.ts/.exec(path)![0]), padding])]),
      );
    // The failing answer has to come after the spread, or the served file would replace it.
    const first = download({ list: open(...old), ...served(old), [old[1]!]: persistently(lost) });
    await expect(first.ended).rejects.toThrow('网络连接失败');
    count--;
    // Some servers pad a segment differently each time.
    const padding = Buffer.from('471fff10'.padEnd(376, 'f'), 'hex');
    const { ended, outputPath } = download({
      list: [open(...signed), isOver(open(...signed))],
      ...served(signed, padding),
    });
    await ended;
    expect(contentOf(outputPath)).toEqual({ frames: 30, sound: 3 });
    // Counts different paths, so a repeated request for the same segment doesn't matter.
    expect(new Set(asked.filter((path) => path !== 'list')).size).toBe(requests);
    expect(warnings).toEqual([]);
  },
);

test('saves what an earlier version of the app has recorded of a broadcast', async () => {
  const names = ['t0.ts', 't1.ts', 't2.ts'];
  const { segments } = parseMediaPlaylist(open(...names), 'https://example.com/');
  // download() raises the counter before it makes the name, hence the number after the current
  // one.
  const track = `video${count + 1}.mp4_hls_s_`;
  const listing = { segments, isOpen: true, isLive: true };
  await fileSystem.writeText(workFile(`${track}list`), JSON.stringify(listing));
  // The position in the list equals the segment number, since the playlist begins at 0, and the
  // files are named by that number.
  for (const [at, name] of names.entries()) {
    await fileSystem.writeBytes(workFile(`${track}${at}.media`), file(name));
  }
  const { ended, outputPath } = download({ list: status(404) });
  await ended;
  expect(contentOf(outputPath).frames).toBe(30);
});

const gap = ['直播曾中断，缺少部分内容'];
/** Always breaks off at the same byte. */
const broken = (name: string): Answer =>
  persistently((response) => {
    // Announces the full length but sends only half, so the client can tell that the rest is
    // missing.
    response.writeHead(200, { 'content-length': file(name).length }).write(half(name));
    // The short delay lets the half that was written reach the client before the connection
    // breaks.
    setTimeout(() => response.destroy(), 50);
  });
const three = ['t0.ts', 't1.ts', 't2.ts'];
const page = '<html>Welcome</html>';

// The frames tell how many segments were saved, ten for each. In the row that soon counts anew, 0
// to 2 are t0.ts, a missing one and t1.ts. The final list has t2.ts at 1 and 3: only number 3 is
// new, which gives 30 frames. Putting the other one into the gap at 1 would give 40, with a clip
// in the wrong place. These sites are made before the fixtures exist, so files may only be read
// when a request arrives.
test.each<[string, Site, number, string[]]>([
  [
    'whose sender hesitates is whole',
    { list: [...Array<string>(5).fill(open('t0.ts')), plain] },
    30,
    [],
  ],
  [
    'whose playlist is a web page for a while, and then missing, is whole',
    { list: [open('t0.ts'), page, page, ...Array<Answer>(12).fill(status(404)), plain] },
    30,
    [],
  ],
  [
    'whose first URL has expired when its playlist is a web page for a while is whole',
    {
      list: [status(302, { location: '/session' }), status(403)],
      session: [open('t0.ts'), page, plain],
    },
    30,
    [],
  ],
  [
    'whose playlist stays a web page is saved with a warning',
    { list: [open('t0.ts'), open('t0.ts', 't1.ts'), isOver(page)] },
    20,
    gap,
  ],
  [
    'whose sender soon begins to count anew has a warning, and nothing in a wrong place',
    {
      list: [
        open('t0.ts', 'gone', 't1.ts'),
        ...Array<string>(7).fill(open('x')),
        list('x', 't2.ts', 'x', 't2.ts'),
      ],
      gone: status(404),
    },
    30,
    gap,
  ],
  [
    'whose sender begins to count anew just before the end has a warning',
    { list: [open('t0.ts', 't1.ts'), list('t2.ts')] },
    20,
    gap,
  ],
  [
    'of which every other response is some seconds old is whole',
    { list: [...[2, 1, 2, 1, 2, 1].map((count) => open(...three.slice(0, count))), plain] },
    30,
    [],
  ],
  [
    'that ends while the connection is lost has a warning',
    { list: [open('t0.ts'), open('t0.ts', 't1.ts'), ...lostForSeconds, isGone] },
    20,
    gap,
  ],
  [
    'of which one segment always breaks off is saved without it',
    { list: [open('t0.ts'), list(...three)], 't1.ts': broken('t1.ts') },
    20,
    gap,
  ],
])('a broadcast %s', async (_, given, frames, expected) => {
  const { ended, outputPath } = download(given);
  await ended;
  expect([contentOf(outputPath).frames, warnings]).toEqual([frames, expected]);
});

test('a broadcast of which many segments are gone requests each of them twice', async () => {
  const gone = Array.from({ length: 50 }, (_, at) => `gone${at}`);
  // The first list has no end tag and the second adds segments, which marks a broadcast; a stored
  // video would fail at the first missing segment.
  const { ended, outputPath } = download({
    list: [open('t0.ts'), list('t0.ts', ...gone, 't2.ts')],
    ...Object.fromEntries(gone.map((name) => [name, status(404)])),
  });
  await ended;
  expect([contentOf(outputPath).frames, warnings]).toEqual([20, gap]);
  // Each of the three download engines requests it.
  expect(asked.length).toBeLessThan(gone.length * 3 * 2 + 20);
});

// The end tag is there from the start, so this is no broadcast, and a video without its middle
// must not be saved.
test('a stored video of which a segment always breaks off fails', async () => {
  const { ended } = download({ list: plain, 't1.ts': broken('t1.ts') });
  await expect(ended).rejects.toThrow('网络连接失败');
});

// The playlists never change, so nothing new arrives after the first segment. The longer target
// duration of the sound makes its reloads rarer, and it counts as quiet later than the picture.
test.each<[string, Site]>([
  ['one track', { list: open('t0.ts') }],
  [
    'two tracks, of which one is quiet later',
    {
      list: open(
        '#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",URI="sound"',
        '#EXT-X-STREAM-INF:BANDWIDTH=1,AUDIO="a"',
        'picture',
      ),
      picture: open('v0.ts'),
      sound: open('#EXT-X-TARGETDURATION:2', 'a0.ts'),
    },
  ],
])('a pause saves a broadcast that has had nothing new for some time: %s', async (_, given) => {
  const { ended, downloads, outputPath } = download(given);
  // There is no resume, so the pause itself has to complete the download.
  onQuiet = () => downloads.pause();
  await ended;
  onQuiet = () => {};
  expect([contentOf(outputPath).frames, warnings]).toEqual([10, []]);
});

test('such a pause does not wait for a playlist that is still loading', async () => {
  let isQuiet = false;
  const { ended, downloads } = download({
    list(response) {
      // Pauses while its own request is open and never answers it. The download must end
      // nevertheless.
      if (isQuiet) downloads.pause();
      else response.end(open('t0.ts'));
    },
  });
  // Only sets a mark, so that the pause falls into the next request of the playlist instead of the
  // wait before it.
  onQuiet = () => {
    isQuiet = true;
  };
  await ended;
  onQuiet = () => {};
});

test('a broadcast whose separate sound never arrives is saved with a warning', async () => {
  const master = open(
    '#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",URI="sound"',
    '#EXT-X-STREAM-INF:BANDWIDTH=1,AUDIO="a"',
    'picture',
  );
  const first = download({
    list: master,
    picture: [open('v0.ts'), live(1, 'v1.ts'), live(1, 'v1.ts', 'v2.ts')],
    sound: persistently(lost),
  });
  await expect(first.ended).rejects.toThrow('网络连接失败');
  count--;
  // Neither track has an answer here, so the recorded picture has to be restored without
  // requesting them. A single recording, next to the mark that a separate sound exists, leads to
  // the warning.
  await download({ list: master }).ended;
  expect(warnings).toEqual(['直播曾中断，缺少声音或画面']);
});

test('tells that a recording has ended because the sender began to count anew', async () => {
  // Numbers 5 and 6 are recorded when the count falls back to 0. As t2.ts then looks older than
  // both, it is not taken, and the warning tells that something is missing.
  const { ended } = download({ list: [live(5, 't0.ts', 't1.ts'), live(0, 't2.ts')] });
  await ended;
  expect(warnings).toEqual(['直播曾中断，缺少部分内容']);
});
