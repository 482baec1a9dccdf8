// @vitest-environment node
import '../../testing/folder.ts';
import { once } from 'node:events';
import { copyFileSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { FFmpegLogLevel } from '../../../src/platform/contracts/FFmpeg.ts';
import { folders } from '../folder.ts';
import { serveFile } from '../media/serveMedia.ts';
import type { Progress } from './log.ts';
import { probe } from './probe.ts';
import { cancelFFmpeg, runFFmpeg } from './run.ts';

// Real encoding runs here, which can outlast Vitest's default limits.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });

const at = (name: string) => join(folders.cacheDir, name);
/**
 * Spaces, `#`, `%`, a quote and Chinese characters make each step that passes this path on prove
 * its quoting.
 */
const clip = at("片段 #1 100% it's.mp4");
const outside = mkdtempSync(join(tmpdir(), 'outside-'));
afterAll(() => rmSync(outside, { recursive: true }));

// The later tests read `clip` and `clip.ts`, so both must exist before any of them starts.
beforeAll(async () => {
  // `prepare` swaps `h264_mediacodec` for libx264, so this runs without a phone's encoder.
  const made = await runFFmpeg('make', [
    ...['-f', 'lavfi', '-i', 'testsrc2=s=320x240:r=25:d=2', '-f', 'lavfi', '-i', 'sine=d=2'],
    ...['-c:v', 'h264_mediacodec', '-b:v', '1M', '-c:a', 'aac', '-y', clip],
  ]);
  expect(made).toMatchObject({ returnCode: 0, state: 'COMPLETED' });
  await runFFmpeg('ts', ['-i', clip, '-c', 'copy', at('clip.ts')]);
});

test('a conversion reports progress and returns its log', async () => {
  const information = await probe(`file://${clip}`);
  expect(information?.streams[0]).toMatchObject({ codec_name: 'h264', pix_fmt: 'yuv420p' });
  // With 0 digits, `toBeCloseTo` accepts a difference below 0.5, so 1.5 to 2.5 seconds pass.
  expect(Number(information?.format.duration)).toBeCloseTo(2, 0);

  // A colour filter returns pixels in a format that the phone's encoder doesn't support.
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
  // The arguments name no `pix_fmt`, so `withSoftwareEncoders` has to add yuv420p after the colour
  // filter.
  expect((await probe(at('marked.mp4')))?.streams[0]).toMatchObject({ pix_fmt: 'yuv420p' });

  const list = at('list.txt');
  // A quote cannot be escaped inside quotes, so `it's` becomes `it'\''s`: close, escaped quote,
  // reopen. The second entry is a bare name, which is resolved against the list's own folder.
  writeFileSync(
    list,
    `file '${clip.replaceAll("'", "'\\''")}'\nfile ${basename(at('marked.mp4'))}\n`,
  );
  const joined = ['-f', 'concat', '-safe', '0', '-i', list, '-c', 'copy', '-y', at('joined.mp4')];
  expect(await runFFmpeg('join', joined)).toMatchObject({ returnCode: 0 });
  // Two clips of about 2 seconds each give 4.
  expect(Number((await probe(at('joined.mp4')))?.format.duration)).toBeCloseTo(4, 0);
});

test('returns code 255 for a cancelled run, and 1 for a failed one', async () => {
  // `testsrc2` has no duration here, so only the cancellation ends this run.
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
  // Cancelling from a progress report ensures that FFmpeg is already running and gets SIGTERM,
  // rather than being stopped before it starts.
  const run = runFFmpeg('long', endless, { onProgress: () => cancelFFmpeg('long') });
  expect(await run).toMatchObject({ returnCode: 255 });
  // An MP4 is unreadable until its index is written at the end, so this shows that FFmpeg could
  // still close the file.
  expect(await probe(at('long.mp4'))).toBeTruthy();
  const failed = await runFFmpeg('none', ['-i', at('missing.mp4'), at('x.mp4')]);
  // The state is COMPLETED because FFmpeg itself ran and failed; FAILED is for errors thrown
  // before or while starting it.
  expect(failed).toMatchObject({ returnCode: 1, state: 'COMPLETED' });
  expect(failed.output).toContain('No such file');
});

test('a remote playlist cannot read local files', async () => {
  // A copy of a playable segment, so that a refusal cannot be blamed on its content.
  const file = join(outside, 'private.ts');
  copyFileSync(at('clip.ts'), file);
  const lists: Record<string, string> = {
    '/evil.m3u8': `#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:9,\nfile://${file}\n#EXT-X-ENDLIST\n`,
    '/good.m3u8': '#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:2,\n/clip.ts\n#EXT-X-ENDLIST\n',
  };
  const server = createServer((request, response) => {
    const list = lists[request.url!];
    if (list) response.end(list);
    else void serveFile(request, response, at('clip.ts'));
  }).listen(0, '127.0.0.1');
  // Port 0 lets the system choose a port, which is known only once the server listens.
  await once(server, 'listening');
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // The caller allows `file`, but `sourceOf` adds its own list without it later in the arguments,
  // and FFmpeg uses the last one.
  const whitelist = ['-protocol_whitelist', 'file,http,https,tcp,tls,crypto'];
  const fetch = (name: string, out: string) =>
    runFFmpeg(name, [...whitelist, '-i', `${address}${name}`, '-c', 'copy', '-y', at(out)]);
  expect(await fetch('/good.m3u8', 'good.mp4')).toMatchObject({ returnCode: 0 });
  expect(Number((await probe(`${address}/good.m3u8`))?.format.duration)).toBeCloseTo(2, 0);
  expect(await fetch('/evil.m3u8', 'stolen.mp4')).toMatchObject({ returnCode: 1 });
  server.close();
});
