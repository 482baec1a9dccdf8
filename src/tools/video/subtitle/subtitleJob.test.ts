// @vitest-environment node
import '@/media/testing/phone';

import { expect, test } from 'vitest';
import { decoded, makeClip, remake } from '@/media/testing/clips';
import { GREEN, greenShift } from '@/tools/common/testing/greenClip';
import { runJob } from '@/tools/common/testing/runJob';
import { VideoPreview } from '../common/VideoPreview';
import { Cues } from './Cues';
import { subtitleJob } from './subtitleJob';

// The text holds characters with a meaning in FFmpeg's filter syntax, such as quotes, colons,
// commas and `%{`. Each must arrive as plain text.
test('shows text with special characters only during its time', async () => {
  const clip = await makeClip('a.mp4', { picture: 'color=r=2', sound: false });
  const cue = { id: 1, text: "a'b:c,d;[x]\\%{pts}", start: 0.5, end: 1.5 };
  const { file } = await runJob(subtitleJob([cue], '#FFFFFF'), clip);
  // Averages a strip at the bottom into one grey byte per frame. In a picture of 320 × 240, the
  // font size is 13 and the baseline 221, so the rows 210 to 225 catch the line.
  const bytes = await decoded(file, [
    '-vf',
    'crop=160:16:80:210,scale=1:1:flags=area,format=gray',
    '-f',
    'rawvideo',
  ]);
  // At 2 frames per second, the frames are at 0, 0.5, 1 and 1.5 s. The start is inclusive and the
  // end exclusive, so only the middle two show text. The limit of 8 leaves room for compression
  // noise in the black.
  expect([...bytes].map((grey) => grey > 8)).toEqual([false, true, true, false]);
});

test('shows and hides a subtitle while a screen recording has no new frames', async () => {
  const moving = await makeClip('moving.mp4', { picture: 'color=r=10' });
  // Drops the frames between 0.2 and 1.7 s, and `vfr` keeps the gap instead of filling it with
  // copies. The subtitle begins and ends inside that gap, so it can only appear if the job
  // produces frames there.
  const still = ['-vf', "select='lt(t,0.2)+gt(t,1.7)'", '-fps_mode', 'vfr'];
  const clip = await remake(moving, 'still.mp4', [...still, '-c:v', 'h264_mediacodec']);
  const cue = { id: 1, text: '███', start: 0.5, end: 1.5 };
  const { file } = await runJob(subtitleJob([cue], '#FFFFFF'), clip);
  const look = [
    '-vf',
    'fps=4,crop=160:16:80:210,scale=1:1:flags=area,format=gray',
    '-f',
    'rawvideo',
  ];
  // One second at 4 frames per second is about four samples. Three to five are accepted because
  // the edges may fall on either side of a sample.
  const greys = [...(await decoded(file, look))].map((grey) => Number(grey > 8)).join('');
  expect(greys).toMatch(/^0+1{3,5}0+$/);
});

/**
 * Uses the real `VideoPreview` and tells it by hand that a video has loaded, so `Cues` can be
 * tested without a player on a screen.
 */
function playerOf(duration: number, currentTime = 0) {
  const player = new VideoPreview();
  player.loaded({ duration, naturalSize: { width: 320, height: 240 } });
  player.seek(currentTime);
  return player;
}

// Each entry is a text with its start and end. The later cases are out of order on purpose,
// because overlaps are looked for between neighbours sorted by time. In the last case, 0–1 and 1–3
// only touch, and the blank one from 0 to 9 doesn't count.
test.each([
  [[[' ', 0, 1]], '请先添加字幕'],
  [[['一', 1, 1]], '结束时间须晚于开始时间'],
  [
    [
      ['二', 1, 3],
      ['一', 0, 2],
    ],
    '字幕时间不能重叠',
  ],
  [
    [
      ['二', 1, 3],
      ['一', 0, 1],
      ['', 0, 9],
    ],
    undefined,
  ],
] as const)('objects to %j with %s', (written, validationError) => {
  const player = playerOf(9);
  const cues = new Cues(player);
  // Ids count from 1 in the order of adding, hence `index + 1`. The start is moved before the end,
  // because moving a start can change the end as well.
  for (const [index, [text, start, end]] of written.entries()) {
    cues.add();
    cues.write(index + 1, text);
    player.seek(start);
    cues.moveEdge(index + 1, 'start');
    player.seek(end);
    cues.moveEdge(index + 1, 'end');
  }
  expect(cues.validationError).toBe(validationError);
});

// The video's end of 9.04 is rounded up to 9.1. From 8.18, the start is rounded down to 8.1. At
// the very end no time is left, so the subtitle starts two seconds before the end, at 7.1.
test('a new subtitle is visible at the playhead, and in the last frame', () => {
  const duration = 9.04;
  for (const [currentTime, start] of [
    [8.18, 8.1],
    [duration, 7.1],
  ] as const) {
    const player = playerOf(duration, currentTime);
    const cues = new Cues(player);
    cues.add();
    cues.write(1, '一');
    expect(cues.current).toMatchObject({ start, end: 9.1 });
    player.seek(duration);
    expect(cues.current?.text).toBe('一');
  }
});

// A number seeks, `add` adds a subtitle with text, and an edge moves that edge of the newest one
// to the playhead. In the third case, the subtitle added at 0.7 is cut short by the one at 2, and
// the next finds its first free time at 4. In the fourth, 1.7 is too close to 2, so the new one
// goes behind, to 4.
test.each([
  [['add', 'add', 'add'], '0–2 2–4 4–6'],
  [[9.04, 'add', 'add'], '0–2 7.1–9.1'],
  [[2, 'add', 0.7, 'add', 'add'], '0.7–2 2–4 4–6'],
  [[2, 'add', 1.7, 'add'], '2–4 4–6'],
  [['add', 'add', 5, 'start', 0, 'add'], '0–2 2–4 5–7'],
  [['add', 'add', 1.5, 'start'], '0–1.5 1.5–3.5'],
  [['add', 5, 'end', 3, 'start'], '3–5'],
  [['add', 3, 'end', 4, 'start'], '4–7'],
  [['add', 8, 'end', 'add', 'add'], '0–8 8–9.1', '没有空余时间，请先缩短或删除其他字幕'],
] as const)('after %j, the subtitles %s can be exported', (steps, times, refusal?: string) => {
  const player = playerOf(9.04);
  const cues = new Cues(player);
  let added: string | undefined;
  for (const step of steps) {
    // Nothing is removed here, so the count equals the id of the newest subtitle, wherever sorting
    // has put it.
    const id = cues.items.length;
    if (typeof step === 'number') player.seek(step);
    else if (step !== 'add') cues.moveEdge(id, step);
    else {
      // Keeps only the result of the latest `add`. After a refusal, the write below just repeats
      // the text of the newest subtitle.
      added = cues.add();
      cues.write(cues.items.length, '一');
    }
  }
  expect(cues.items.map(({ start, end }) => `${start}–${end}`).join(' ')).toBe(times);
  expect([added, cues.validationError]).toEqual([refusal, undefined]);
});

// A grey would come out the same with either colour matrix, and the job skips its RGB step for
// greys, so a real colour is needed here.
test('a subtitle has the right colour on HD video', async () => {
  expect(
    await greenShift(subtitleJob([{ id: 1, text: '███', start: 0, end: 1 }], GREEN), 215),
  ).toBeLessThan(10);
});
