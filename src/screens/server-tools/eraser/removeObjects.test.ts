// @vitest-environment node
import '@/media/testing/phone';
import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it, vi } from 'vitest';
import { WorkFiles } from '@/media';
import { decoded, makePicture, probed, remake } from '@/media/testing/clips';
import { request } from '@/services/request';
import { removeObjects } from './removeObjects';

vi.mock('@/services/request/request', () => ({ request: vi.fn() }));
vi.mock('react-native', () => ({
  Image: {
    // Measures the real file, whose size is probed as text such as "16x5000", so the scheme has to
    // be cut off to get a path.
    async getSize(uri: string) {
      const [width, height] = (await probed(uri.slice('file://'.length))).size!.split('x');
      return { width: Number(width), height: Number(height) };
    },
  },
}));

const filled = (color: string) => ['-vf', `drawbox=c=${color}:t=fill`];

// A height of 5000 exceeds the limit of 4096 for upload, so the picture is shrunk and the answer
// has to be merged into the original.
it('changes only the marked half of a long screenshot, and keeps its size', async () => {
  const source = await remake(await makePicture('a.png', '16x5000'), 'long.png', filled('red'));
  const erased = await remake(source, 'erased.png', filled('blue'));
  // Black everywhere, then white over the left 8 of 16 columns, which marks them for erasing.
  const mask = await remake(source, 'mask.png', [
    '-vf',
    'drawbox=c=black:t=fill,drawbox=w=8:c=white:t=fill',
  ]);
  // Answers every request with the blue picture. Port 0 lets the system choose a free one.
  const server = createServer((_, response) => void response.end(readFileSync(erased))).listen(0);
  const { port } = server.address() as AddressInfo;
  vi.mocked(request).mockResolvedValue(`http://localhost:${port}/erased.png`);
  const result = await removeObjects({
    imageFile: `file://${source}`,
    maskBase64: readFileSync(mask, 'base64'),
    results: new WorkFiles(),
  });
  server.close();
  const path = result.slice('file://'.length);
  expect((await probed(path)).size).toBe('16x5000');
  const row = await decoded(path, ['-f', 'rawvideo', '-pix_fmt', 'rgb24']);
  // There are three bytes per pixel, red first and blue last. The limits leave room for JPEG
  // losses, and columns 2 and 13 of the first row keep away from the border at 8, where scaling
  // blurs the mask.
  const isRed = (pixel: number) => row[3 * pixel]! > 200 && row[3 * pixel + 2]! < 50;
  expect([isRed(2), isRed(13)]).toEqual([false, true]);
});
