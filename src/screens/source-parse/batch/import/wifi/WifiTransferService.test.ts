/*
 * Checks that quick, overlapping calls of `start` and `stop` take effect in order, and that an
 * unusable address leaves nothing running. The native modules are replaced by a fake phone whose
 * address, listeners and server state the tests read and change. The service and the phone are
 * shared between tests, so a test that starts the server must stop it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { wait } from '@/services/waiting';

/**
 * Hoisted, because `vi.mock` moves above the imports and its factory uses this object.
 */
const phone = vi.hoisted(() => ({
  address: '',
  listeners: new Set<(file: object) => void>(),
  isOpen: false,
}));
vi.mock('@/platform/module', () => ({
  module: (name: string) =>
    ({
      System: { on: () => {}, constants: {}, localAddress: async () => phone.address },
      FileSystem: { constants: { cacheDir: '/cache' }, stat: async () => ({ isDirectory: true }) },
      UploadServer: {
        // The delay leaves time for a second call to arrive while the first is unfinished.
        async start() {
          await wait(5);
          phone.isOpen = true;
        },
        async stop() {
          await wait(5);
          phone.isOpen = false;
        },
        on(_: string, listener: (file: object) => void) {
          phone.listeners.add(listener);
          return { remove: () => phone.listeners.delete(listener) };
        },
      },
    })[name],
}));
const { WifiTransferService: service } = await import('./WifiTransferService');

const showToast = vi.fn();
const receive = (path: string) => {
  for (const listener of phone.listeners) listener({ path, fileName: path });
};
beforeEach(() => {
  phone.address = '192.168.1.7';
  drawOverlaysWith({ showToast });
  showToast.mockClear();
});

test('the last call wins if the service is started and stopped quickly', async () => {
  const first = vi.fn();
  const second = vi.fn();
  // Deliberately not awaited, so that `stop` is called while the server is still starting.
  service.start(first);
  await service.stop();
  expect([service.isRunning, phone.isOpen]).toEqual([false, false]);

  service.start(first);
  await service.start(second);
  expect(service.serverUrl).toBe('http://192.168.1.7:8080');
  receive('/a');
  // The second `start` found the server running, so its callback was ignored.
  expect(first).toHaveBeenCalledExactlyOnceWith('/a', '/a');

  service.stop();
  await service.start(second);
  expect([service.isRunning, phone.isOpen]).toEqual([true, true]);
  receive('/b');
  // After the restart only `second` listens: `/b` reached it, while `first` still has its one call
  // from `/a`.
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 1]);
  await service.stop();
});

test.each(['', '0.0.0.0', '127.0.0.1'])('shows an error for the IP "%s"', async (address) => {
  phone.address = address;
  await service.start(() => {});
  expect(showToast).toHaveBeenCalledWith('服务启动失败，请重试');
  // The address is checked before subscribing, so no listener remains.
  expect([service.isRunning, phone.isOpen, phone.listeners.size]).toEqual([false, false, 0]);
});
