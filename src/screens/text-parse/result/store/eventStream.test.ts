/*
 * Feeds `consumeSseStream` hand-made chunks and records its callbacks in one list, so their order
 * is checked as well as their content.
 */
import { expect, it } from 'vitest';
import { consumeSseStream } from './eventStream';

const piece = (content: string) => `data: ${JSON.stringify({ choices: [{ delta: { content } }] })}`;

// Spreading the first string makes every character a chunk of its own, so line ends and JSON are
// split too. The cases with an end mark or an error add a piece afterwards, which must not be
// heard.
it.each([
  ['lines cut anywhere', [...`${piece('你好')}\r\n\r\n${piece('！')}\n`], ['你好', '！', 'done']],
  ['a last line without its end', [piece('尾')], ['尾', 'done']],
  ['lines after the end mark', [`data:[DONE]\n${piece('多')}\n`], ['done']],
  [
    'what is no piece',
    [`: ping\nevent: x\ndata: {\ndata: null\n${piece('')}\ndata: {"error":false}\n`],
    ['done'],
  ],
  [
    'an error',
    [`${piece('半')}\ndata: {"error":{"code":1}}\n${piece('多')}\n`],
    ['半', 'error {"code":1}'],
  ],
])('parses %s', async (_, chunks, expected) => {
  const heard: string[] = [];
  const answer = {
    // The parser needs just `chunks`, so no real response has to be built.
    async *chunks() {
      yield* chunks;
    },
  };
  await consumeSseStream(answer, {
    onDelta: (text) => heard.push(text),
    onDone: () => heard.push('done'),
    onError: (message) => heard.push(`error ${message}`),
  });
  expect(heard).toEqual(expected);
});
