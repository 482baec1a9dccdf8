// @vitest-environment node
import {
  appendFileSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  statSync,
  symlinkSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { openValues } from './values.ts';

let folder: string;
let log: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'values-'));
  log = join(folder, 'store.log');
});
afterEach(() => rmSync(folder, { recursive: true }));

test('stored values survive a truncated line, a full disk and a second phone', async () => {
  const first = openValues(folder);
  await first.write('a', '1');
  await first.write('token', 'hidden', true);
  // A second phone that starts and ends at once, because the port is taken.
  openValues(folder);
  await first.write('b', '2');
  appendFileSync(log, '["c","cut o');

  const second = openValues(folder);
  expect(second.all()).toEqual({ a: '1', b: '2', token: 'hidden' });
  expect(readFileSync(log, 'utf8')).not.toContain('hidden');
  await second.write('a', null);
  if (existsSync('/dev/full')) {
    rmSync(log);
    symlinkSync('/dev/full', log);
    await expect(second.write('d', '4')).rejects.toMatchObject({ code: 'ENOSPC' });
  }
  await second.write('e', '5');
  expect(openValues(folder).all()).toMatchObject({ b: '2', token: 'hidden', e: '5' });
  expect(openValues(folder).all()).not.toHaveProperty('a');
});

test('ignores values that are not strings', async () => {
  appendFileSync(log, '[{"toString":1},"x"]\nnull\n["n",5]\n["a","1"]\n');
  const values = openValues(folder);
  for (const [key, value] of [[{ toString: 1 }, 'x'], ['b', 2], ['b']]) {
    await expect(values.write(key as never, value as never)).rejects.toMatchObject({
      code: 'EINVAL',
    });
  }
  expect(values.all()).toEqual({ a: '1' });
});

test('the log is compacted when it grows', async () => {
  const records = 'x'.repeat(100_000);
  const values = openValues(folder);
  for (let count = 0; count < 50; count++) await values.write('records', `${count}${records}`);
  expect(statSync(log).size).toBeLessThan(5 * records.length);
  expect(openValues(folder).all()).toEqual({ records: `49${records}` });
});

test.each(['store.log', 'store.key'])(
  'an unreadable %s ends the start instead of being replaced',
  (name) => {
    mkdirSync(join(folder, name));
    expect(() => openValues(folder)).toThrow('EISDIR');
  },
);
