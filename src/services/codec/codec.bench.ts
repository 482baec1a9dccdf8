/*
 * Measures enciphering and deciphering per megabyte and sets both against a JSON round trip of the
 * same posts, which makes results from different machines comparable. It prints the figures and
 * leaves the judgement to the reader.
 */
import { decryptResponse, encryptParams } from '../crypto.ts';

const key = 'a key of 19 letters';
const posts = Array.from({ length: 7000 }, (_, id) => ({
  id,
  title: `第 ${id} 个短视频的标题`,
  url: `https://example.com/${id}/${'x'.repeat(60)}`,
  duration: id * 1.5,
}));

/** Median time of one run in milliseconds, after a warm-up. */
function median(run: () => void): number {
  const times = Array.from({ length: 15 }, () => {
    const start = Date.now();
    for (let turn = 0; turn < 5; turn++) run();
    return (Date.now() - start) / 5;
  });
  // Four of the 15 times are dropped as warm-up; index 5 is the middle of the other eleven.
  return times.slice(4).sort((a, b) => a - b)[5]!;
}

const text = encryptParams({ posts }, key);
const size = (text.length * 3) / 4 / 2 ** 20;
const plain = median(() => JSON.parse(JSON.stringify({ posts }))) / size;
for (const [name, run] of [
  ['encipher', () => encryptParams({ posts }, key)],
  ['decipher', () => decryptResponse(text, key)],
] as const) {
  const time = median(run) / size;
  console.log(
    `${name} 1 MB: ${time.toFixed(1)} ms (at most 40), ${(time / plain).toFixed(1)} × JSON`,
  );
}
