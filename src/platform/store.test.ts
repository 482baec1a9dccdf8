/*
 * Checks the store against a mocked module that records each value before it fails with the next
 * queued error. Both first writes lose the connection, but only `new` is sent again; its second
 * failure is logged, not retried.
 */
import { expect, it, vi } from 'vitest';
import { store } from './store';

/**
 * Hoisted, because the mock factory may run before this module's own statements.
 */
const phone = vi.hoisted(() => ({ written: [] as unknown[], failures: [] as object[] }));
vi.mock('./module', () => ({
  module: () => ({
    constants: {},
    async write(_: string, value: unknown) {
      phone.written.push(value);
      if (phone.failures.length) throw phone.failures.shift();
    },
  }),
}));

it('writes the latest value again after a lost connection, and logs when the disk is full', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const lost = { code: 'DISCONNECTED' };
  phone.failures = [lost, lost, { code: 'ENOSPC', message: 'no space left' }];
  store.set('key', 'old');
  store.set('key', 'new');
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith('Could not store key: no space left'));
  expect(phone.written).toEqual(['old', 'new', 'new']);
});
