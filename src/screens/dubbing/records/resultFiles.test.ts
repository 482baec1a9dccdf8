// @vitest-environment node
import '@/media/testing/phone';
import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { afterAll, expect, it, vi } from 'vitest';
import { probed } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { drawOverlaysWith } from '@/services/overlays';
import { fetchDubbingRecordList } from './api';
import { readableSoundOf } from './readableSound';
import { saveAudioToAlbum } from './resultFiles';

/**
 * Vitest moves `vi.mock` calls above the imports, so an object used by them has to be hoisted as
 * well. The test fills `list` later, and the mocked response reads it only when a request is made.
 */
const records = vi.hoisted(() => ({ list: [] as object[] }));
vi.mock('@/platform/settings', () => ({
  settings: { API_URL: 'http://api', XXTEA_ENCRYPT_KEY: 'request' },
}));
vi.mock('@/platform/http', () => ({
  http: async () => Response.json({ code: 200, data: records }),
}));
vi.mock('@/services/permissions/album', () => ({ maySaveToAlbum: async () => true }));
// Without its dialogs, which need a browser.
vi.mock('@/tasks', () => import('@/tasks/soundResults'));

const SECONDS = 3;
const rates = [24_000, 48_000];

/** Serves 16-bit samples without a header. */
const server = createServer(({ url = '' }, response) => {
  // The digit in the path selects the rate: "/1.pcm" returns 2 bytes * 3 seconds * 48,000 =
  // 288,000 zero bytes, which is 3 seconds of silence.
  response.end(Buffer.alloc(2 * SECONDS * rates[Number(url[1])]!));
});
afterAll(() => void server.close());

it('saves and plays raw recordings at their own speed', async () => {
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const { port } = server.address() as AddressInfo;
  // The index serves as the quality, in line with rawSampleRateOf: 0 means 24,000 and 1 means
  // 48,000.
  records.list = rates.map((_, quality) => ({
    result_url: `http://127.0.0.1:${port}/${quality}.pcm`,
    peiyin_config: { voice: { quality } },
  }));
  const shown: string[] = [];
  drawOverlaysWith({
    showToast: (text) => shown.push(text),
    showConfirmModal: ({ title = '' } = {}) => {
      shown.push(title);
      return () => {};
    },
  });

  const { items = [] } = await fetchDubbingRecordList(undefined);
  for (const task of items) await saveAudioToAlbum(task);
  // Toasts and dialog titles land in the same array, so an error or an extra dialog fails this
  // check too.
  expect(shown).toEqual(rates.map(() => '已保存为 MP4'));
  const album = join(cacheDir, '../DCIM/Camera');
  const saved = readdirSync(album).map((name) => join(album, name));
  const playable = await Promise.all(items.map(readableSoundOf));
  // A wrong rate would show in the duration: samples at 48,000 read as 24,000 would last 6 seconds
  // instead of 3.
  for (const path of [...saved, ...playable]) {
    expect((await probed(path)).duration).toBeCloseTo(SECONDS, 1);
  }
});
