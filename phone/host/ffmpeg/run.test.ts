// @vitest-environment node
import '../../testing/folder.ts';
import { createCipheriv } from 'node:crypto';
import { once } from 'node:events';
import {
  copyFileSync,
  existsSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import type { FFmpegLogLevel } from '../../../src/platform/contracts/FFmpeg.ts';
import { folders, systemDir } from '../folder.ts';
import { serveFile } from '../media.ts';
import type { Progress } from './log.ts';
import { probe } from './probe.ts';
import { cancelFFmpeg, runFFmpeg } from './run.ts';

vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const at = (name: string) => join(folders.cacheDir, name);
const clip = at("片段 #1 100% it's.mp4");
const outside = mkdtempSync(join(tmpdir(), 'outside-'));
afterAll(() => rmSync(outside, { recursive: true }));

beforeAll(async () => {
  const made = await runFFmpeg('make', [
    ...['-f', 'lavfi', '-i', 'testsrc2=s=320x240:r=25:d=2', '-f', 'lavfi', '-i', 'sine=d=2'],
    ...['-c:v', 'h264_mediacodec', '-b:v', '1M', '-c:a', 'aac', '-y', clip],
  ]);
  expect(made).toMatchObject({ returnCode: 0, state: 'COMPLETED' });
  copyFileSync(clip, join(outside, 'private.mp4'));
  await runFFmpeg('ts', ['-i', clip, '-c', 'copy', at('clip.ts')]);
});

test('what a phone can do', async () => {
  const information = await probe(`file://${clip}`);
  expect(information?.streams[0]).toMatchObject({ codec_name: 'h264', pix_fmt: 'yuv420p' });
  expect(Number(information?.format.duration)).toBeCloseTo(2, 0);

  // A colour filter hands over pixels that the phone's encoder does not take.
  const text = `drawtext=fontfile=/system/fonts/NotoSansCJK-Regular.ttc:text='水印/../ %{pts}':x=(w-tw) / 2`;
  const reports: Progress[] = [];
  const logged: FFmpegLogLevel[] = [];
  const marked = await runFFmpeg(
    'mark',
    [
      ...['-hwaccel', 'mediacodec', '-i', clip, '-filter_complex', `[0:v]colorlevels,${text}[v]`],
      ...['-map', '[v]', '-map', '0:a?', '-c:v', 'h264_mediacodec', '-bitrate_mode', '1'],
      ...['-metadata', 'comment=/a/b', '-y', at('marked.mp4')],
    ],
    { onProgress: (report) => reports.push(report), onLog: (level) => logged.push(level) },
  );
  expect(marked).toMatchObject({
    returnCode: 0,
    output: expect.stringContaining('Duration: 00:00:02'),
  });
  expect(reports.at(-1)!.time).toBeGreaterThan(1500);
  expect(reports.at(-1)!.size).toBeGreaterThan(10_000);
  expect(logged).toContain('info');
  expect((await probe(at('marked.mp4')))?.streams[0]).toMatchObject({ pix_fmt: 'yuv420p' });

  const list = at('list.txt');
  writeFileSync(
    list,
    `file '${clip.replaceAll("'", "'\\''")}'\nfile ${basename(at('marked.mp4'))}\n`,
  );
  const joined = ['-f', 'concat', '-safe', '0', '-i', list, '-c', 'copy', '-y', at('joined.mp4')];
  expect(await runFFmpeg('join', joined)).toMatchObject({ returnCode: 0 });
  expect(Number((await probe(at('joined.mp4')))?.format.duration)).toBeCloseTo(4, 0);
});

test('a cancelled run ends as cancelled and a failed one as failed', async () => {
  const endless = [
    '-f',
    'lavfi',
    '-i',
    'testsrc2',
    '-c:v',
    'h264_mediacodec',
    '-y',
    at('long.mp4'),
  ];
  const run = runFFmpeg('long', endless, { onProgress: () => cancelFFmpeg('long') });
  expect(await run).toMatchObject({ returnCode: 255 });
  expect(await probe(at('long.mp4'))).toBeTruthy();
  const failed = await runFFmpeg('none', ['-i', at('missing.mp4'), at('x.mp4')]);
  expect(failed).toMatchObject({ returnCode: 1, state: 'COMPLETED' });
  expect(failed.output).toContain('No such file');
});

describe('no run reaches a file outside of the phone', () => {
  const file = join(outside, 'private.mp4');
  const copy = ['-c', 'copy', '-y', at('stolen.mp4')];
  const written = join(outside, 'written.mp4');
  const inside = (name: string, text: string) => {
    writeFileSync(at(name), text);
    return at(name);
  };
  const cases: Record<string, () => string[]> = {
    'an input': () => ['-i', file, ...copy],
    'an output': () => ['-i', clip, '-c', 'copy', written],
    'a path upwards': () => ['-i', `${folders.cacheDir}/../../../../../../..${file}`, ...copy],
    'a link': () => {
      symlinkSync(file, at('link.mp4'));
      return ['-i', at('link.mp4'), ...copy];
    },
    'an output through a link to nothing': () => {
      symlinkSync(written, at('new.mp4'));
      return ['-i', clip, '-c', 'copy', '-y', at('new.mp4')];
    },
    'a protocol around the path': () => ['-i', `subfile,,start,0,end,0,,:${file}`, ...copy],
    'a list to join': () => {
      const list = inside('evil.txt', `file '${file}'\n`);
      return ['-f', 'concat', '-safe', '0', '-i', list, ...copy];
    },
    'a list in disguise': () => {
      const list = inside('evil.ogg', `ffconcat version 1.0\nfile '${file}'\n`);
      return ['-safe', '0', '-i', list, ...copy];
    },
    'a playlist': () => {
      const start = '#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:9,\n';
      return ['-i', inside('evil.m3u8', `${start}${file}\n#EXT-X-ENDLIST\n`), ...copy];
    },
    'a key of a playlist': () => {
      const key = Buffer.alloc(16, 'k');
      writeFileSync(join(outside, 'key'), key);
      const cipher = createCipheriv('aes-128-cbc', key, Buffer.alloc(16));
      const sealed = Buffer.concat([cipher.update(readFileSync(at('clip.ts'))), cipher.final()]);
      writeFileSync(at('sealed.ts'), sealed);
      const tag = `#EXT-X-KEY:METHOD=AES-128,URI=${join(outside, 'key')}\n`;
      const start = `#EXTM3U\n#EXT-X-TARGETDURATION:9\n${tag}#EXTINF:9,\n`;
      const list = inside('key.m3u8', `${start}sealed.ts\n#EXT-X-ENDLIST\n`);
      return ['-allowed_extensions', 'ALL', '-i', list, ...copy];
    },
    'a source filter': () => ['-f', 'lavfi', '-i', `movie='${file}'`, '-y', at('stolen.mp4')],
    'a file of a filter': () => {
      const text = `drawtext=textfile=${join(outside, 'secret.txt')}`;
      return ['-i', clip, '-vf', text, '-frames:v', '1', '-y', at('stolen.png')];
    },
    'a filter that writes': () => {
      const print = `metadata=print:file='${written}'`;
      return ['-i', clip, '-filter_complex', `[0:v]null,${print}[v]`, '-map', '[v]', at('x.mp4')];
    },
    'a filter from a script': () => {
      const script = inside('graph', `movie='${file}'`);
      return ['-filter_complex_script', script, '-y', at('stolen.mp4')];
    },
    'an attachment': () => ['-i', clip, '-attach', file, '-c', 'copy', '-y', at('stolen.mkv')],
    'several outputs in one name': () => {
      const names = `[f=mp4]${at('x.mp4')}|[f=mp4]${written}`;
      return ['-i', clip, '-map', '0', '-c', 'copy', '-f', 'TEE', names];
    },
    'an option that hides the next one': () => ['-dump', '-i', file, '-i', clip, ...copy],
    'the phone’s own secrets': () => {
      const own = join(systemDir, 'store.log');
      writeFileSync(own, 'secret'.repeat(1000));
      return ['-f', 'u8', '-ar', '8000', '-ac', '1', '-i', own, '-y', at('stolen.wav')];
    },
  };
  writeFileSync(join(outside, 'secret.txt'), 'secret');
  test.each(Object.entries(cases))('%s', async (_, args) => {
    const { returnCode } = await runFFmpeg('attack', args());
    expect(returnCode).toBe(1);
    for (const path of [
      at('stolen.mp4'),
      at('stolen.png'),
      at('stolen.mkv'),
      at('stolen.wav'),
      written,
    ]) {
      expect(existsSync(path), path).toBe(false);
    }
  });

  test('a playlist from the network', async () => {
    const lists: Record<string, string> = {
      '/evil.m3u8': `#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:9,\nfile://${file}\n#EXT-X-ENDLIST\n`,
      '/good.m3u8': '#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:2,\n/clip.ts\n#EXT-X-ENDLIST\n',
    };
    const server = createServer((request, response) => {
      const list = lists[request.url!];
      if (list) response.end(list);
      else void serveFile(request, response, at('clip.ts'));
    }).listen(0, '127.0.0.1');
    await once(server, 'listening');
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    const whitelist = ['-protocol_whitelist', 'file,http,https,tcp,tls,crypto'];
    const fetch = (name: string, out: string) =>
      runFFmpeg(name, [...whitelist, '-i', `${address}${name}`, '-c', 'copy', '-y', at(out)]);
    expect(await fetch('/good.m3u8', 'good.mp4')).toMatchObject({ returnCode: 0 });
    expect(Number((await probe(`${address}/good.m3u8`))?.format.duration)).toBeCloseTo(2, 0);
    expect(await fetch('/evil.m3u8', 'stolen.mp4')).toMatchObject({ returnCode: 1 });
    server.close();
  });
});
