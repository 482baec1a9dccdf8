/*
 * Checks which responses a RemoteValue accepts, and that its value and its cache entry stay in
 * step. `open` builds one over an in-memory map with two entries, so a test also sees whether the
 * other entry is left alone. Answers may be usable, empty, failed, or outdated by a later call.
 */
import { expect, it, vi } from 'vitest';
import { RemoteValue } from './RemoteValue';
import { cacheEntry } from './storage';

type Config = { name: string };

function open(answer: () => Promise<unknown>, id = 'a') {
  const stored: { map: Record<string, Config> } = { map: { a: { name: 'old' }, b: { name: 'b' } } };
  const fetch = vi.fn(answer as () => Promise<Config>);
  const cache = cacheEntry<Config>(
    { read: () => stored.map, write: (map) => Object.assign(stored, { map }) },
    id,
  );
  return { config: new RemoteValue({ cache, fetch }), stored, fetch };
}

// The answer without content is searched in depth: an empty text and a list holding an empty
// object leave nothing to show.
it.each([
  ['an answer', async () => ({ name: 'new' }), 'new', false],
  ['an empty answer', async () => null, 'old', false],
  ['an answer without content', async () => ({ name: '', list: [{}] }), 'old', false],
  ['a text', async () => 'busy', 'old', false],
  ['a failure', () => Promise.reject(new Error('请求超时')), 'old', true],
])(
  'shows the cached value first, and keeps the last good one after %s',
  async (_, answer, name, failed) => {
    const { config, stored, fetch } = open(answer);
    expect(config.value).toEqual({ name: 'old' });
    // The second call finds the first still running and shares its request; neither rejects, even
    // on a failure.
    await Promise.all([config.load(), config.load()]);
    expect([config.value, config.hasFailed, config.isLoading]).toEqual([{ name }, failed, false]);
    expect(stored.map).toEqual({ a: { name }, b: { name: 'b' } });
    expect(fetch).toHaveBeenCalledOnce();
  },
);

it('an empty response counts as a failure if nothing is cached', async () => {
  const { config } = open(async () => ({}), 'unknown');
  await config.load();
  expect([config.value, config.hasFailed]).toEqual([undefined, true]);
});

type Remote = RemoteValue<Config>;
it.each([
  ['reset', (remote: Remote) => remote.reset(), undefined],
  ['supersede', (remote: Remote) => remote.supersede({ name: 'newer' }), 'newer'],
  ['refetch', (remote: Remote) => remote.refetch(), 'second'],
])('ignores the response to a request from before %s()', async (_, act, name) => {
  const names = ['first', 'second'];
  const { config, stored } = open(async () => ({ name: names.shift() }));
  const loading = config.load();
  // With the map emptied during the request, `reset` finds nothing to read back, and a late write
  // of "first" would show.
  stored.map = {};
  await act(config);
  await loading;
  expect([config.value?.name, stored.map.a?.name]).toEqual([name, name]);
});
