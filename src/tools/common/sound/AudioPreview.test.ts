// @vitest-environment node
import '@/media/testing/phone';
import { writeFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { makeClip } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { wait } from '@/services/waiting';
import { recordToasts } from '../testing/runJob';
import { AUDIO } from '../visit/inputKinds';
import { ToolVisit } from '../visit/ToolVisit';
import { AudioPreview } from './AudioPreview';

// One file for each outcome of a probe: a clip with sound, a clip without, and a file that is not
// media despite its extension.
beforeAll(async () => {
  await makeClip('sound.mp4', { size: '64x48' });
  await makeClip('silent.mp4', { size: '64x48', sound: false });
  writeFileSync(`${cacheDir}/text.mp3`, 'no sound');
});

// The file name contains a literal "%41", which one decoding too many would turn into "A".
// Escaped, its "%" becomes "%25", and both spellings of the input have to end as that same URL.
test.each(['plain', 'escaped'])('passes the player a valid URL for a %s one', async (kind) => {
  writeFileSync(`${cacheDir}/音 %41.mp3`, '');
  const escaped = `file://${encodeURI(cacheDir)}/%E9%9F%B3%20%2541.mp3`;
  const visit = new ToolVisit(AUDIO);
  const preview = new AudioPreview(visit);
  preview.show(visit.input(kind === 'escaped' ? escaped : `file://${cacheDir}/音 %41.mp3`));
  await expect.poll(() => preview.uri).toBe(escaped);
});

// Infinity is discarded, so the 2 seconds in the first case come from the probe. The silent clip
// is first taken as playable, until the probe finds no sound and resets the duration to 0.
test.each([
  ['sound.mp4', Number.POSITIVE_INFINITY, 'playable', 2],
  ['sound.mp4', 'an error', 'unplayable', 2],
  ['silent.mp4', 2, 'unreadable', 0],
  ['text.mp3', 'an error', 'unreadable', 0],
] as const)(
  '%s, of which the player reports %s, is %s',
  async (name, duration, status, seconds) => {
    const toasts = recordToasts();
    const visit = new ToolVisit(AUDIO);
    const preview = new AudioPreview(visit);
    preview.show(visit.input(`${cacheDir}/${name}`));
    await (duration === 'an error' ? preview.failed() : preview.loaded({ duration }));
    expect([preview.status, preview.duration]).toEqual([status, expect.closeTo(seconds, 1)]);
    // An expected duration of 0 marks the unreadable files, which are the only ones to show a
    // toast, and just once.
    expect(toasts).toEqual(seconds ? [] : ['error: 无法处理音频文件']);
  },
);

test('stops playing when the system pauses the player, but not for a brief stop', async () => {
  const visit = new ToolVisit(AUDIO);
  const preview = new AudioPreview(visit);
  preview.show(visit.input(`${cacheDir}/sound.mp4`));
  // Needed first, because `play()` leaves the preview paused while the status is 'loading'.
  await preview.loaded({ duration: 2 });
  preview.play();
  preview.changed({ isPlaying: false });
  preview.changed({ isPlaying: true });
  // Gives a pending pause time to take effect, to show that the quick return to playing has
  // cancelled it.
  await wait(300);
  expect(preview.isPaused).toBe(false);
  preview.changed({ isPlaying: false });
  await expect.poll(() => preview.isPaused).toBe(true);
});
