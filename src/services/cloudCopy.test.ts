import { expect, it } from 'vitest';
import { findCopy, nextStep, sentAsNew, sentOver } from './cloudCopy';

const opened = { id: 1, shown: 'a b', saved: 'a b', sent: [] };
const unanswered = sentOver(opened, 'a b c', { id: 1, text: 'a b' });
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

it('finds a text after its first response was lost, but no older one with the same words', () => {
  const older = { id: 1, text: 'a b' };
  const copy = sentAsNew({ sent: [] }, 'a b', [older]);
  expect(findCopy(copy, [older])).toBeUndefined();
  expect(findCopy(copy, [older, { id: 2, text: 'a  b' }])?.id).toBe(2);
});
