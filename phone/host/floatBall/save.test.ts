// @vitest-environment node
import '../../testing/folder.ts';
import { once } from 'node:events';
import { readdirSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { runFFmpeg } from '../ffmpeg/run.ts';
import { folders, phoneDir } from '../folder.ts';
import { loadModules } from '../modules.ts';
import { save } from './save.ts';

test('an HEVC stream becomes an MP4 that Apple devices play', async () => {
  await loadModules();
  const segment = join(folders.cacheDir, 'hevc.ts');
  const source = ['-f', 'lavfi', '-i', 'testsrc2=s=64x48:d=1'];
  await runFFmpeg('clip', [...source, '-c:v', 'hevc_mediacodec', '-y', segment]);
  const list = '#EXTM3U\n#EXTINF:1,\nhevc.ts\n#EXT-X-ENDLIST';
  const server = createServer(({ url }, response) =>
    response.end(url === '/hevc.ts' ? readFileSync(segment) : list),
  );
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const { port } = server.address() as AddressInfo;
  const url = `http://127.0.0.1:${port}/list.m3u8`;
  await save({ type: 'video', url, headers: {} }, '', 'original').finally(() => server.close());

  const album = join(phoneDir, 'DCIM/Camera');
  expect(readFileSync(join(album, readdirSync(album)[0]!)).includes('hvc1')).toBe(true);
});
