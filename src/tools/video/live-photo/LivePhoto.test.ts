// @vitest-environment node
import '@/media/testing/phone';
import { expect, test, vi } from 'vitest';
import { ffmpeg } from '@/media';
import { leftAndRight, makeFadingClip } from '@/tools/common/testing/fadingClip';
import { watchFolders } from '@/tools/common/testing/runJob';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { CoverPicture } from './CoverPicture';
import { boundMark, LivePhoto } from './LivePhoto';

// In the last two rows the video is shorter than the minimum length. The limits of the video win
// there: the start would be clamped to 600 - 1000 = -400 and becomes 0, and the end would be 1000
// and becomes 600.
test.each([
  ['start', 9000, 4000, 6000, 10_000, 5000],
  ['start', 0, 4000, 6000, 10_000, 3000],
  ['end', 0, 4000, 6000, 10_000, 5000],
  ['end', 9000, 4000, 6000, 6500, 6500],
  ['cover', 0, 4000, 6000, 10_000, 4000],
  ['start', 300, 0, 600, 600, 0],
  ['end', 300, 0, 600, 600, 600],
] as const)(
  'the %s mark dragged to %i in %i–%i of %i stops at %i',
  (mark, time, start, end, duration, stop) => {
    expect(boundMark(mark, time, { start, end, playhead: start, cover: start }, duration)).toBe(
      stop,
    );
  },
);

// `begin` leaves a custom time of 750, which is before the segment of 2000–3000, so the cover is
// shown at 2000. Later the cover is dropped at 4000 and the segment shortened to 2000–3000, which
// moves it to 3000.
test('keeps a custom cover inside the segment', () => {
  const photo = new LivePhoto({ duration: 4, currentTime: 0, seek() {} });
  photo.begin();
  photo.setLength(3000);
  photo.drop('start', 2000);
  photo.setCoverPosition('custom');
  expect(photo.coverTime).toBe(2000);
  photo.setLength(3000);
  photo.drop('cover', 4000);
  photo.setLength(1000);
  expect(photo.marks).toMatchObject({ start: 2000, end: 3000, cover: 3000 });
});

test('extracts only the first and the last of many requested covers, even at the very end', async () => {
  const visit = new ToolVisit(VIDEO);
  const input = visit.input(await makeFadingClip('a.mp4'));
  const written = watchFolders('cache');
  const runs = vi.spyOn(ffmpeg, 'run');
  const cover = new CoverPicture({ visit, input });
  // The first call starts extracting at once. The others only replace the wanted time and return,
  // so a single further run follows, for 3000.
  await Promise.all([0, 500, 1000, 3000].map((time) => cover.show(time)));
  expect(runs).toHaveBeenCalledTimes(2);
  // One file remains because the second picture replaces the first, whose file is discarded.
  // Polling allows for a deletion that finishes later.
  await expect.poll(written).toHaveLength(1);
  expect(await leftAndRight(written()[0]!)).toEqual([0, 0]);
});
