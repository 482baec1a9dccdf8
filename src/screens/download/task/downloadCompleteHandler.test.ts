// @vitest-environment node
import '../testing/app';

import { once } from 'node:events';
import {
  appendFileSync,
  copyFileSync,
  existsSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { execute, ffmpeg, probeMediaFile } from '@/media';
import { decoded, makeClip, makePicture } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import type { DownloadTaskOptions } from '../model/DownloadTaskOptions';
import { album, documents, phoneDir, sounds, workFolder } from '../testing/app';
import { referer, serveFolder } from '../testing/media';
import { DownloadTaskStore } from './DownloadTaskStore';

// Real FFmpeg runs and HTTP downloads can outlast Vitest's default limit of 5 seconds for a test.
vi.setConfig({ testTimeout: 60_000, hookTimeout: 60_000 });

let server: Awaited<ReturnType<typeof serveFolder>>;
beforeAll(async () => {
  server = await serveFolder(cacheDir);
  // The clip has to exist before the rest, since the sound, the segment and the FLV are all made
  // from it.
  await makeClip('clip.mp4');
  await Promise.all([
    makeClip('silent.mp4', { sound: false }),
    makePicture('picture.webp'),
    makePicture('picture.gif'),
    execute(['-i', `${cacheDir}/clip.mp4`, '-vn', '-y', `${cacheDir}/sound.m4a`]),
    execute(['-i', `${cacheDir}/clip.mp4`, '-c', 'copy', `${cacheDir}/segment.ts`]),
  ]);
  await execute(['-i', `${cacheDir}/clip.mp4`, '-c', 'copy', '-y', `${cacheDir}/unknown.flv`]);
  const flv = readFileSync(join(cacheDir, 'unknown.flv'));
  // An FLV file starts with a 9-byte header and a 4-byte size, so the first tag is at 13. Each tag
  // has 11 bytes of header, its data and a 4-byte size: with 100 bytes of data the next tag is 115
  // bytes further on. Type 9 is video, and the low four bits of its first data byte name the
  // codec.
  for (let at = 13; at < flv.length; at += 15 + flv.readUIntBE(at + 1, 3)) {
    // Sets the codec of each frame to one that does not exist.
    if (flv[at] === 9) flv[at + 11]! |= 15;
  }
  writeFileSync(join(cacheDir, 'unknown.flv'), flv);
  writeFileSync(join(cacheDir, 'tiny.m4a'), 'Sorry');
  // `#EXT-X-ENDLIST` marks a playlist as complete. The broadcasts in later tests are written
  // without it, so that they count as live.
  writeFileSync(join(cacheDir, 'list.m3u8'), '#EXTM3U\nsegment.ts\n#EXT-X-ENDLIST\n');
  // The next three copies have no extension or a wrong one, so the expected results depend on the
  // format being found by other means.
  copyFileSync(join(cacheDir, 'list.m3u8'), join(cacheDir, 'playlist'));
  copyFileSync(join(cacheDir, 'sound.m4a'), join(cacheDir, 'sound'));
  copyFileSync(join(cacheDir, 'picture.gif'), join(cacheDir, 'converted.jpg'));
});
afterAll(() => server.close());

/**
 * The options come last, so a test can replace any default, even `uri`; `file` then has no effect.
 */
const taskOf = (file: string, options: Partial<DownloadTaskOptions>) =>
  new DownloadTaskStore({
    title: '小狗！',
    type: 'video',
    uri: `${server.address}/${file}`,
    headers: referer,
    duration: 2,
    plugins: ['rename', 'save'],
    ...options,
  });

/**
 * `start()` also resolves when the task fails, so tests read the outcome from `status` and
 * `errorMessage` instead of catching an error.
 */
async function download(file: string, options: Partial<DownloadTaskOptions>) {
  const task = taskOf(file, options);
  await task.start();
  return task;
}

/**
 * Sums up a file as its extension and its streams, for example `mp4: picture sound`, so that one
 * string checks both the container and the content.
 */
async function describe(file: string): Promise<string> {
  const { hasVideoStream, hasAudioStream } = await probeMediaFile(file);
  const streams = `${hasVideoStream ? ' picture' : ''}${hasAudioStream ? ' sound' : ''}`;
  return `${/\w+$/.exec(file)}:${streams}`;
}

const audio = { type: 'audio', saveTo: 'document' } as const;
/**
 * Only the presence of the key matters here. The server's port is not known while the tables of
 * `test.each` are built, so each test writes the real address into this object before it creates
 * the task.
 */
const merge = { needMergedAudioUri: '' };
type Answer = (response: ServerResponse) => void;
const poster = 'default_audio_poster.png';

// The columns are the test's name, the served file, the options, the function that lists the
// target folder, and the summary expected for both saved files.
test.each<[string, string, Partial<DownloadTaskOptions>, () => string[], string]>([
  ['a playlist', 'list.m3u8', {}, album, 'mp4: picture sound'],
  [
    'a playlist by its format only',
    'playlist',
    { saveFormat: 'm3u8' },
    album,
    'mp4: picture sound',
  ],
  ['a sound', 'sound.m4a', audio, sounds, 'm4a: sound'],
  [
    'the sound of a video',
    'clip.mp4',
    { saveType: 'audio', plugins: ['videoToMP3', 'rename', 'save'] },
    sounds,
    'mp3: sound',
  ],
  [
    'a sound as a video',
    'sound.m4a',
    {
      type: 'audio',
      saveType: 'video',
      poster,
      plugins: ['audioToMP4', 'save'],
    },
    album,
    'mp4: picture sound',
  ],
  ['a video that has only sound', 'sound.m4a', {}, album, 'mp4: picture sound'],
  ['a video in an unknown codec', 'unknown.flv', {}, album, 'flv: picture sound'],
  ['a silent video', 'silent.mp4', merge, album, 'mp4: picture sound'],
  ['a picture', 'picture.webp', { type: 'image' }, album, 'jpg: picture'],
  ['a sound without an extension', 'sound', audio, sounds, 'm4a: sound'],
  ['a picture with a wrong extension', 'converted.jpg', { type: 'image' }, album, 'gif: picture'],
  ['a document', 'clip.mp4', { saveTo: 'document' }, documents, 'mp4: picture sound'],
])(
  'saves %s to the right place, and again after a restart',
  async (_, file, options, place, expected) => {
    if ('needMergedAudioUri' in options) options.needMergedAudioUri = `${server.address}/sound.m4a`;
    const before = place();
    const task = await download(file, options);
    expect([task.status, task.errorMessage, task.warningMessage]).toEqual(['completed', '', '']);
    // The restart has to add a second file instead of replacing the first, so the folder must gain
    // two files with the same summary.
    await task.restart();
    const added = place().filter((path) => !before.includes(path));
    expect(await Promise.all(added.map(describe))).toEqual([expected, expected]);
    expect(task.size).toBe(statSync(task.filePath!).size);
  },
);

test('converts a transparent WebP to a JPG on white', async () => {
  // `black@0` is fully transparent black: a conversion that merely dropped the alpha channel would
  // give black pixels, not white ones.
  const source = ['-f', 'lavfi', '-i', 'color=black@0:s=16x16,format=rgba', '-frames:v', '1'];
  await execute([...source, '-y', `${cacheDir}/sticker.webp`]);
  const { filePath = '' } = await download('sticker.webp', { type: 'image' });
  // Raw gray output has one byte for each pixel, so the minimum is the darkest pixel. The limit of
  // 250 instead of 255 leaves room for JPG loss.
  const pixels = await decoded(filePath, ['-pix_fmt', 'gray', '-f', 'rawvideo']);
  expect(Math.min(...pixels)).toBeGreaterThan(250);
});

test('shows a warning if a conversion fails, and saves the original file', async () => {
  // Neither conversion can work, as the clip has no sound and the poster does not exist. The
  // pattern below expects both messages, joined by `；`, and the album must still gain the video.
  const plugins = ['videoToMP3', 'audioToMP4', 'save'] as const;
  const poster = 'missing.png';
  const before = album();
  const task = await download('silent.mp4', { plugins: [...plugins], poster });
  expect(task.status).toBe('completed');
  expect(task.warningMessage).toMatch(/^当前视频未检测到可识别的音频.*；.+/);
  expect(album()).toHaveLength(before.length + 1);
});

test('fails if the separate sound is not an audio file, and leaves no file', async () => {
  // The lists are taken before the download and compared as a whole afterwards, so a leftover in
  // the album or the work folder fails the test.
  const [before, worked] = [album(), workFolder()];
  const needMergedAudioUri = `${server.address}/tiny.m4a`;
  const task = await download('silent.mp4', { needMergedAudioUri });
  expect([task.status, task.errorMessage]).toEqual([
    'failed',
    '独立音轨过小，可能下载失败或非音频内容',
  ]);
  expect([album(), workFolder()]).toEqual([before, worked]);
});

// The phone gives up at once if it has to wait for so long.
const busy: Answer = (response) => response.writeHead(503, { 'retry-after': '200' }).end();
test.each<[string, string, [Answer, string][]]>([
  ['video', 'once.mp4', [[busy, '服务器繁忙，请稍后重试（HTTP 503）']]],
  [
    'broadcast',
    'once.m3u8',
    [
      [busy, '服务器繁忙，请稍后重试（HTTP 503）'],
      [(response) => response.end('Sorry'), '独立音轨过小，可能下载失败或非音频内容'],
    ],
  ],
])(
  'a %s is not downloaded again after its separate sound has failed',
  async (_, name, failures) => {
    // Each case needs fresh sources, because the loop below overwrites them after a failed
    // attempt.
    copyFileSync(join(cacheDir, 'silent.mp4'), join(cacheDir, 'once.mp4'));
    writeFileSync(join(cacheDir, 'once.m3u8'), '#EXTM3U\nsegment.ts\n');
    // The sound server looks up `answer` on each request, so assigning another function changes
    // the reply for the next attempt without a new server or address.
    let answer: Answer = (response) => response.end(readFileSync(join(cacheDir, 'sound.m4a')));
    const sound = createServer((_, response) => answer(response));
    await once(sound.listen(0, '127.0.0.1'), 'listening');
    const needMergedAudioUri = `http://127.0.0.1:${(sound.address() as AddressInfo).port}/`;
    const before = album();
    const task = taskOf(name, { needMergedAudioUri });
    const whole = answer;
    for (const [failure, message] of failures) {
      answer = failure;
      const ended = task.restart();
      // The end mark is added only once something is recorded; otherwise the task could see a
      // finished playlist and never record a broadcast.
      if (name === 'once.m3u8') {
        // The broadcast ends.
        await expect.poll(() => task.hasRecording).toBe(true);
        appendFileSync(join(cacheDir, name), '#EXT-X-ENDLIST\n');
      }
      await ended;
      expect([task.status, task.errorMessage]).toEqual(['failed', message]);
      // From now on the video's address gives only this text. A later attempt can succeed only
      // with the video kept from the first one.
      writeFileSync(join(cacheDir, name), 'It is gone.');
    }
    answer = whole;
    await task.restart();
    sound.close();
    // The failed attempts must not have saved anything: one new file is expected after all of
    // them, with picture and sound.
    const added = album().filter((path) => !before.includes(path));
    expect(await Promise.all(added.map(describe))).toEqual(['mp4: picture sound']);
  },
);

test('sends no cookies to another server that has the separate sound', async () => {
  const needMergedAudioUri = `${server.address.replace('127.0.0.1', 'localhost')}/sound.m4a`;
  const headers = { ...referer, Cookie: 'id=1' };
  const task = await download('silent.mp4', { needMergedAudioUri, headers });
  expect(task.status).toBe('completed');
  expect(server.cookies).toMatchObject({ '/silent.mp4': 'id=1', '/sound.m4a': undefined });
});

test.each<[string, Partial<DownloadTaskOptions>, string]>([
  ['silent.mp4', audio, '文件中没有可识别的音频'],
  ['tiny.m4a', { saveTo: 'document' }, '文件中没有可识别的视频'],
])('does not save %s to a folder for another type', async (file, options, message) => {
  const before = [sounds(), documents(), workFolder()];
  const task = await download(file, options);
  expect([task.status, task.errorMessage]).toEqual(['failed', message]);
  expect([sounds(), documents(), workFolder()]).toEqual(before);
});

test('removing a task deletes its leftovers from a crash, but no other files', async () => {
  const [task, other] = [await download('clip.mp4', {}), await download('clip.mp4', {})];
  const { uid, type, uri } = task;
  // This store stands for the task as restored after a crash: it has the same `uid` but is given
  // no file path, so `remove()` has to find the leftovers by the `uid`. The other task has the
  // same address and must keep its file.
  await new DownloadTaskStore({ uid, type, uri, duration: 2, status: 'paused' }).remove();
  expect(workFolder()).not.toContain(task.filePath);
  expect(workFolder()).toContain(other.filePath);
});

test.each<[string, string, Partial<DownloadTaskOptions>]>([
  ['merging', 'list.m3u8', {}],
  ['merging', 'silent.mp4', merge],
  ['converting', 'clip.mp4', { plugins: ['videoToMP3', 'save'] }],
  ['converting', 'sound.m4a', { plugins: ['audioToMP4', 'save'], poster }],
  ['md5ing', 'clip.mp4', { plugins: ['modifyMD5', 'save'] }],
])('removing a task while it is %s stops FFmpeg (%s)', async (status, file, options) => {
  if ('needMergedAudioUri' in options) options.needMergedAudioUri = `${server.address}/sound.m4a`;
  const [before, worked] = [album(), workFolder()];
  const { run } = ffmpeg;
  const onStart = vi.fn();
  // Silence read at real-time speed with no end: FFmpeg does not finish this command by itself, so
  // it runs until it is stopped.
  const endless = ['-re', '-f', 'lavfi', '-i', 'anullsrc', '-f', 'null', '-'];
  const spy = vi.spyOn(ffmpeg, 'run').mockImplementation((args, given) => {
    // Commands whose output is `-` run as requested. The others become the endless one but keep
    // the caller's options. `run` was taken before the spy was set, so these calls do not come
    // back here.
    if (args.at(-1) === '-') return run(args, given);
    return run(endless, { ...given, onStatistics: onStart });
  });
  const task = taskOf(file, options);
  const ended = task.start();
  // The first statistics prove that FFmpeg is really running, so the removal below interrupts it
  // in the middle of the step.
  await expect.poll(() => onStart.mock.calls.length).toBeGreaterThan(0);
  expect(task.status).toBe(status);
  await task.remove();
  // The started run has to settle too; if FFmpeg went on, the test could end only by its timeout.
  await ended;
  spy.mockRestore();
  expect([album(), workFolder()]).toEqual([before, worked]);
});

test('a recorded broadcast stays until it is in the album', async () => {
  const playlist = join(cacheDir, 'live.m3u8');
  writeFileSync(playlist, '#EXTM3U\nsegment.ts\n');
  const [before, camera] = [workFolder(), join(phoneDir, 'DCIM/Camera')];
  // A plain file takes the place of the album's folder, so recording works but saving fails. The
  // folder is put back before the restart.
  renameSync(camera, `${camera} `);
  writeFileSync(camera, 'no folder');
  const task = await download('live.m3u8', {});
  expect([task.status, task.hasRecording]).toEqual(['failed', true]);
  rmSync(camera);
  renameSync(`${camera} `, camera);

  // The address no longer gives a playlist, so the restart can succeed only from the kept
  // recording.
  writeFileSync(playlist, 'The broadcast is over');
  const saved = album();
  await task.restart();
  expect([task.status, task.hasRecording]).toEqual(['completed', false]);
  expect(album()).toHaveLength(saved.length + 1);
  // After the save, the finished file is the only new one in the work folder; the recording's own
  // files must be gone.
  expect(workFolder().filter((path) => !before.includes(path))).toEqual([task.filePath]);
});

test('deletes a local file after saving it only if it belongs to the app', async () => {
  // The bare `%` is not a valid escape, so a plain `decodeURIComponent` would throw on this name.
  const own = join(cacheDir, '成品 100%.mp4');
  const users = join(phoneDir, 'Movies', 'mine.mp4');
  for (const file of [own, users]) copyFileSync(join(cacheDir, 'clip.mp4'), file);
  const before = album();
  for (const uri of [`file://${own}`, users]) {
    expect((await download('', { uri, plugins: ['modifyMD5', 'save'] })).status).toBe('completed');
  }
  expect([existsSync(own), existsSync(users)]).toEqual([false, true]);
  expect(album()).toHaveLength(before.length + 2);
  // The first file was deleted by the download above, the second is outside the app's folders, and
  // the third starts with the cache folder but climbs out of it with `..`.
  for (const uri of [`file://${own}`, '/etc/hostname', `${cacheDir}/../../../etc/hostname`]) {
    expect(await download('', { uri })).toMatchObject({ errorMessage: '本地文件不存在或已失效' });
  }
});

test('saves the file with a changed MD5 in the same place, and keeps both when the task is removed', async () => {
  const before = [sounds(), album()];
  const [sound, picture] = [
    await download('sound.m4a', audio),
    await download('picture.webp', { type: 'image' }),
  ];
  for (const task of [sound, picture]) {
    const changed = await task.modifyMD5();
    expect(changed.path).not.toBe(task.filePath);
    expect(changed.path).toContain(changed.md5);
  }
  await Promise.all([sound.remove(), picture.remove()]);
  // Each task leaves two files, the original and the changed copy, and removing the task takes
  // away neither.
  expect([sounds().length, album().length]).toEqual([before[0]!.length + 2, before[1]!.length + 2]);
  // `remove()` has deleted the task's own work file, which a new change of the MD5 would start
  // from.
  await expect(sound.modifyMD5()).rejects.toThrow('file not exist');
});
