/*
 * Covers which clip stays selected when the list changes, and how overlapping loads are appended.
 * The first test applies one change to the clips a, b and c and compares order and selection; the
 * second holds back one read so that a later load finishes reading first.
 */
import { expect, test } from 'vitest';
import { ClipList } from './ClipList';

type List = ClipList<{ id: string }>;
const order = (list: List) => list.items.map(({ id }) => id).join('');

test.each<[string, number, (list: List) => void, string, string]>([
  ['removing an earlier clip', 1, (list) => list.remove(0), 'bc', 'b'],
  ['removing the selected clip', 1, (list) => list.remove(1), 'ac', 'c'],
  ['removing the selected last clip', 2, (list) => list.remove(2), 'ab', 'b'],
  ['moving the selected clip', 0, (list) => list.move(0, 2), 'bca', 'a'],
  ['moving a clip past the selected one', 1, (list) => list.move(2, 0), 'cab', 'b'],
  [
    'beginning anew',
    1,
    (list) => {
      // Going from the last index to the first keeps the remaining indexes valid. The emptied list
      // has no selected id left, so adding d selects it.
      for (const index of [2, 1, 0]) list.remove(index);
      list.add([{ id: 'd' }]);
    },
    'd',
    'd',
  ],
])('the selection after %s', (_, selected, change, expectedOrder, expectedId) => {
  const list: List = new ClipList();
  list.add([...'abc'].map((id) => ({ id })));
  list.select(selected);
  change(list);
  expect([order(list), list.selected?.id]).toEqual([expectedOrder, expectedId]);
});

test('loaded clips keep the picked order, and unusable ones are counted', async () => {
  const list: List = new ClipList();
  list.add([{ id: 'x' }]);
  let answerSlow = () => {};
  const slow = new Promise<void>((resolve) => {
    answerSlow = resolve;
  });
  async function read(id: string) {
    if (id === 'a') await slow;
    if (id === '!') throw new Error('broken');
    return id === '?' ? undefined : { id };
  }
  // Here a waits, ! rejects and ? yields undefined, so this load adds a and b and counts two as
  // skipped.
  const first = list.load([...'a!b?'], read);
  const second = list.load(['c'], read);
  list.remove(0);
  expect(list.isLoading).toBe(true);
  // The timer fires only after pending promise callbacks have run, so c has been read before a is
  // released. It must still be appended after a and b.
  setTimeout(answerSlow);
  await second;
  expect([order(list), (await first).skipped, list.isLoading]).toEqual(['abc', 2, false]);
});
