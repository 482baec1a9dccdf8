// @vitest-environment node
import './testing/phone';
import { once } from 'node:events';
import { createReadStream } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import * as media from '.';
import { playableUri } from './names';
import { cacheDir } from './testing/phone';

// Exercises the file helpers on real files in the cache folder, and the downloads against a local
// HTTP server that serves that same folder. A test therefore writes a file first and then fetches
// it by name from `address`, which is filled in before the tests run. The tables of names and URLs
// need neither, as they only compare strings.
vi.setConfig({ testTimeout: 120_000 });

// A server that requires a Referer header.
const server = createServer((request, response) => {
  // A download that loses its headers gets a 403, so the tests notice whether they are passed on.
  if (request.headers.referer !== 'https://a.example/') return response.writeHead(403).end('No');
  // `request.url` starts with a slash, so "/song.txt" is read from `song.txt` in the cache folder.
  createReadStream(`${cacheDir}${request.url}`)
    .on('error', () => response.writeHead(404).end())
    .pipe(response);
});
const headers = { Referer: 'https://a.example/' };
let address = '';
beforeAll(async () => {
  // Port 0 makes the system pick a free port, which is known only once the server is listening.
  await once(server.listen(0, '127.0.0.1'), 'listening');
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => void server.close());

// A "%" in a plain path is an ordinary character: "/a/%41.mp3" has to become "%2541", while a file
// URL that is already encoded stays as it is. "toString" is a name that plain objects inherit, so
// a bare lookup in a table of defaults would find a function instead of falling through to "mp4".
test.each([
  [media.decodeFilePath('file:///a/%E7%89%87%23.mp4'), '/a/片#.mp4'],
  [media.decodeFilePath('/a/100%.mp4'), '/a/100%.mp4'],
  [media.decodeFilePath(undefined), ''],
  [media.getSourceFormat('https://a.com/b.c/d.MOV?x=a.mp3#f.avi', 'video'), 'mov'],
  [media.getSourceFormat('https://a.com/b.mp4/d', 'audio'), 'mp3'],
  [media.getSourceFormat('a.png', 'toString'), 'mp4'],
  [media.modifyFileExtension('/a.b/c', 'mp4'), '/a.b/c.mp4'],
  [media.modifyFileExtension('/a.b/c.d.m4a', 'mp4'), '/a.b/c.d.mp4'],
  [media.fileUri('/a/100% #1?.mp4'), 'file:///a/100%25%20%231%3F.mp4'],
  [playableUri('file:///a/音 %41#.mp3'), 'file:///a/%E9%9F%B3%20%2541%23.mp3'],
  [playableUri('file:///a/%E9%9F%B3%20.mp3'), 'file:///a/%E9%9F%B3%20.mp3'],
  [playableUri('/a/%41.mp3'), 'file:///a/%2541.mp3'],
  [playableUri('https://a.com/%E9%9F%B3 1.mp3?a=1#b'), 'https://a.com/%E9%9F%B3%201.mp3?a=1#b'],
])('%s', (found, expected) => expect(found).toBe(expected));

test('normalizePath returns a readable file for every kind of URL', async () => {
  // The file's real name contains "%25", so decoding a path once too often would look for a
  // different file.
  const name = '100%25 完.MP4';
  const path = `${cacheDir}/../DCIM/Camera/${name}`;
  await media.writeFile(path, 'a');
  const content = `content://media/DCIM/Camera/${encodeURIComponent(name)}`;
  const copy = await media.normalizePath(content);
  expect(copy).toMatchObject({ is_temp: true, original_uri: content });
  expect(copy.path).toMatch(/\/input_\d+_[a-z\d]{6}\.mp4$/);
  expect(await media.stat(copy.path)).toBe(1);
  await media.cleanupTempPaths([copy]);
  expect(await media.exists(copy.path)).toBe(false);

  // The same file as a plain path, as a file URL without encoding and as an encoded one. Each has
  // to lead to the original, without a temporary copy.
  for (const uri of [path, `file://${path}`, media.fileUri(path)]) {
    expect(await media.normalizePath(uri)).toMatchObject({ path, is_temp: false });
  }
  const remote = 'https://a.com/%E7%89%87.mp4';
  expect((await media.normalizePath(remote)).path).toBe(remote);
  await expect(media.normalizePath('')).rejects.toThrow('URI 不能为空');
  await expect(media.normalizePath('/none.mp4')).rejects.toThrow('文件不存在: /none.mp4');
  await expect(media.normalizePath('content://media/none')).rejects.toThrow('无法复制文件: ');
  // The slashes of the extension have to go, so that it can't lead out of the cache folder. Its
  // four dots remain after the separating one, which makes five.
  expect(media.generateOutputPath('../../mp4')).toMatch(/\/cache\/output_\d+_\w{6}\.\.\.\.\.mp4$/);
});

test('moves files, creates folders and measures their size', async () => {
  const [from, to] = [`${cacheDir}/made/in/a.txt`, `${cacheDir}/made/b.txt`];
  expect(await media.checkAndCreateDir(`${cacheDir}/made/in`)).toBe(true);
  // Without a slash there is no parent folder to create in, so the result is false before anything
  // is made.
  expect(await media.checkAndCreateDir('nowhere')).toBe(false);
  await media.writeFile(from, '字');
  await media.writeFile(to, 'old');
  // "字" takes three bytes in UTF-8 and "old" another three. After the move replaces `b.txt`, only
  // the first three are left.
  expect(await media.getDirectorySize(`${cacheDir}/made`)).toBe(6);
  // Moving a file onto itself must leave it in place, or the next move would find nothing.
  await media.moveFile(from, from);
  await media.moveFile(from, to);
  expect(await media.getDirectorySize(`${cacheDir}/made`)).toBe(3);
  await expect(media.moveFile(from, to)).rejects.toThrow('File not exists');
  expect(await media.copyAssetToCache('default_audio_poster.png', 'p.png')).toBe(
    `${cacheDir}/p.png`,
  );
  await media.unlink(`${cacheDir}/made`);
  expect(await media.getDirectorySize(`${cacheDir}/made`)).toBe(0);
});

test('a download appears only when it is complete', async () => {
  await media.writeFile(`${cacheDir}/song.txt`, '歌词');
  const target = `${cacheDir}/got.txt`;
  const onProgress = vi.fn();
  await expect(media.downloadFile(`${address}/song.txt`, target)).rejects.toThrow();
  expect(await media.exists(target)).toBe(false);
  await media.downloadFile(`${address}/song.txt`, target, headers, { onProgress });
  expect(await media.getMD5(target)).toBe(await media.getMD5(`${cacheDir}/song.txt`));
  // Two characters of three bytes each.
  expect(onProgress).toHaveBeenLastCalledWith({ contentLength: 6, bytesWritten: 6 });
  // The target still exists from the download above, and the call has to resolve although the
  // address is a different one.
  await media.downloadFile('http://127.0.0.1:9/none', target);
});

test('withDownloaded deletes its folder after success and failure', async () => {
  await media.writeFile(`${cacheDir}/lent.txt`, '歌词');
  const folders: string[] = [];
  const lend = (fails: boolean) =>
    media.withDownloaded(
      `${address}/lent.txt`,
      async (path, folder) => {
        folders.push(folder);
        // A second file beside the download shows that the whole folder is deleted, not just the
        // file that was fetched.
        await media.writeFile(`${folder}/made.txt`, 'a');
        if (fails) throw new Error('相册已满');
        return [media.getFileName(path), await media.stat(path)];
      },
      { headers },
    );
  // Both calls fetch the same URL at the same time. If they shared a folder, the first to finish
  // would delete the other's files.
  await Promise.all([
    expect(lend(false)).resolves.toEqual(['lent.txt', 6]),
    expect(lend(true)).rejects.toThrow('相册已满'),
  ]);
  expect(await Promise.all(folders.map(media.exists))).toEqual([false, false]);
});

// "%2F" decodes to a slash, so a name taken from the last part of the URL could still climb out of
// its folder. Such names give way to the fallback, as do ".." and an empty last part.
test.each([
  ['https://a.cn/x/%E6%AD%8C.mp3?sign=a/b', '歌.mp3'],
  ['https://a.cn/x/..', 'fallback'],
  ['https://a.cn/x/..%2F..%2Fa.mp3', 'fallback'],
  ['https://a.cn/x/', 'fallback'],
])('names %s "%s"', (url, name) => expect(media.fileNameOfUrl(url, 'fallback')).toBe(name));
