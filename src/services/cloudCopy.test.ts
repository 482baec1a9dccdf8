/*
 * Tests how a text is saved when the server's copy may have changed or a response may have been
 * lost. The table gives `nextStep` a stored copy, the user's text and the listed one. The later
 * tests prepare a creation and then look for its result, with faked pages that show how much of
 * the list is read.
 */
import { expect, it, vi } from 'vitest';
import { beginCreation, beginUpdate, findCopy, nextStep, readCloudList } from './cloudCopy';

const opened = { id: 1, shown: 'a b', saved: 'a b', sent: [] };
/**
 * No response has come yet, so this copy has no `saved`; `answered` below adds it.
 */
const unanswered = beginUpdate(opened, 'a b c', { id: 1, text: 'a b' });
const answered = { ...unanswered, saved: 'a b c' };

it.each([
  ['the server has not changed', opened, 'a b c', 'a b', 'update'],
  ['only somebody else has changed it', opened, 'a b', 'a b!', 'adopt'],
  ['both have changed it', opened, 'a b c', 'a b!', 'split'],
  ['both have changed it, one only the paragraphs', opened, 'a b c', 'a\nb', 'split'],
  ['it was deleted', opened, 'a b c', undefined, 'create'],
  ['only the response was lost', unanswered, 'a b c', 'a b c', 'none'],
  ['the request was lost', unanswered, 'a b c', 'a b', 'update'],
  ['the server changes white space', unanswered, 'a b c d', 'a b  c', 'update'],
  ['an unanswered text has new paragraphs', unanswered, 'a b c', 'a\nb c', 'adopt'],
  // The server may never have shown the user's text to whoever wrote the other one.
  ['somebody else was faster', answered, 'a b c', 'a b!', 'split'],
])('%s', (_, copy, text, listed, step) => {
  expect(nextStep(copy, text, listed)).toBe(step);
});

it('finds a new text after its response was lost, but no older one with the same words', () => {
  const older = { id: 1, text: 'a b' };
  const copy = beginCreation({ sent: [] }, 'a b', { texts: [older], isComplete: true });
  // The older text's id was recorded in `idsBefore`, which rules it out despite its equal words.
  expect(findCopy(copy, [older])).toBeUndefined();
  // The two spaces do not matter, because words are compared without white space.
  expect(findCopy(copy, [older, { id: 2, text: 'a  b' }])?.id).toBe(2);
});

it.each([
  ['of different ages', 1],
  ['that were created at the same moment', 0],
])('creates a text after one page of a long list with texts %s', async (_, seconds) => {
  // The first page has the times 50, 49 and 48, or 50 three times.
  const list = Array.from({ length: 9 }, (_, id) => ({ id, text: 'a b', time: 50 - id * seconds }));
  const fetchPage = vi.fn(async (start = 0) => {
    const end = start + 3;
    return { items: list.slice(start, end), next: end < list.length ? end : undefined };
  });
  const copy = beginCreation({ sent: [] }, 'a b', await readCloudList({ sent: [] }, fetchPage));
  expect(fetchPage).toHaveBeenCalledOnce();
  // Ids 3 to 8 were not listed before, but their times are below the limit, which is 50 in the
  // first case and 51 in the second.
  expect(findCopy(copy, list)).toBeUndefined();
  list.unshift({ id: 10, text: 'a b', time: 51 });
  expect(findCopy(copy, (await readCloudList(copy, fetchPage)).texts)?.id).toBe(10);
  expect(fetchPage).toHaveBeenCalledTimes(2);
});
