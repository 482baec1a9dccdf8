// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { Eyedropper, ImageColorPicker } from './Eyedropper';

test('picks the colour at the release, even if earlier requests are answered later', async () => {
  // Requests are collected unanswered, so the test decides the order of the answers.
  const lookups: { x: number; answer(color: string): void }[] = [];
  const getPixelColor = (_: string, x: number) =>
    new Promise<string>((answer) => lookups.push({ x, answer }));
  const dropper = new Eyedropper({ ...ImageColorPicker!, getPixelColor });
  dropper.show('file:///frame.jpg');
  dropper.move({ x: 1.4, y: 0.5 });
  dropper.sample();
  const picking = dropper.finish();

  // The last request belongs to the release. Its x is 1 although the spot was moved to 1.4, so the
  // position is limited to the picture.
  const release = lookups.pop()!;
  expect(release.x).toBe(1);
  release.answer('#00FF00');
  // These late answers must not replace the colour already received.
  for (const { answer } of lookups) answer('#FF0000');
  expect(await picking).toBe('#00FF00');
});
