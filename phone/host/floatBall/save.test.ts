// @vitest-environment node
import '../../testing/folder.ts';
import { execFileSync } from 'node:child_process';
import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { probe } from '../ffmpeg/probe.ts';
import { phoneDir } from '../folder.ts';
import { loadModules } from '../modules.ts';
import { save } from './save.ts';

test('streams become MP4s that phones play, also Apple devices', async () => {
  await loadModules();
  const site: Record<string, Buffer> = {};
  // Each text also carries the sound codec, and is split at its blanks into arguments. One source
  // has HEVC with AAC, the other has formats that have to be converted.
  for (const codecs of ['libx265 -c:a aac', 'mpeg2video -c:a mp2']) {
    const source = '-f lavfi -i testsrc2=s=64x48:d=1 -f lavfi -i sine=d=1';
    const command = `-v error ${source} -c:v ${codecs} -f mpegts pipe:1`;
    const name = `/${codecs.split(' ')[0]}`;
    // The stream is written to stdout, so the return value is the file itself.
    site[`${name}.ts`] = execFileSync(process.env.FFMPEG_PATH || 'ffmpeg', command.split(' '), {
      stdio: ['ignore', 'pipe', 'ignore'],
    });
    // The segment is named by an absolute path, which resolves against the host of the playlist.
    site[`${name}.m3u8`] = Buffer.from(`#EXTM3U\n#EXTINF:1,\n${name}.ts\n#EXT-X-ENDLIST`);
  }
  const server = createServer(({ url }, response) => response.end(site[url!]));
  onTestFinished(() => void server.close());
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const { port } = server.address() as AddressInfo;
  for (const name of ['libx265', 'mpeg2video']) {
    const url = `http://127.0.0.1:${port}/${name}.m3u8`;
    await save({ type: 'video', url, headers: {} }, name, 'original');
  }

  // The rule "original" starts each file name with the caption, so sorting puts libx265 before
  // mpeg2video, whatever time is appended.
  const album = join(phoneDir, 'DCIM/Camera');
  const saved = await Promise.all(
    readdirSync(album)
      .sort()
      .map((name) => probe(join(album, name))),
  );
  // Apple devices need HEVC to be tagged hvc1, not hev1; MPEG-2 has to arrive as H.264 (avc1).
  expect(saved.map((found) => found?.streams.map((stream) => stream.codec_tag_string))).toEqual([
    ['hvc1', 'mp4a'],
    ['avc1', 'mp4a'],
  ]);
});
