// @vitest-environment node
import '@/media/testing/phone';
import { expect, test, vi } from 'vitest';
import { makeClip } from '@/media/testing/clips';
import { cacheDir } from '@/media/testing/phone';
import { recordToasts, watchFolders } from '@/tools/common/testing/runJob';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { Music } from './Music';

// The picker's components cannot be loaded in Node.
vi.mock('@/media/picker', () => ({}));

test('loops the sound of a video in its range, plays a range being edited once, and leaves no file', async () => {
  await makeClip('clip.mp4', { size: '32x16' });
  const left = watchFolders('cache');
  const music = new Music(new ToolVisit(IMAGE));
  await music.extractAudioFromVideo('content://media/cache/clip.mp4');
  // No real player runs here, so the test reports the duration and later the positions itself.
  await music.preview.loaded({ duration: 2 });
  // Starts playback, then reports a position as a player would, and returns where the music stands
  // afterwards.
  const playUntil = (currentTime: number) => {
    music.toggle();
    music.progressed({ currentTime });
    return [music.clock, music.preview.isPaused];
  };

  music.openTrim();
  music.changeDraft(500, 1500);
  // 1.5 seconds reach the draft's end of 1500 ms, so playback stops and returns to 0.5.
  expect(playUntil(1.5)).toEqual([0.5, true]);
  music.confirmTrim();
  // The same range, now confirmed, ends before the sound's 2 seconds, so it jumps back and plays
  // on.
  expect(playUntil(1.5)).toEqual([0.5, false]);

  music.openTrim();
  music.changeDraft(0, 1000);
  music.closeTrim();
  // Closing without confirming discards the draft.
  expect(music.range).toEqual({ startTime: 0.5, endTime: 1.5 });

  music.remove();
  // `remove` returns nothing to wait for, hence the polling.
  await expect.poll(left).toEqual([]);
});

test('shows an error for a video without sound', async () => {
  await makeClip('silent.mp4', { size: '32x16', sound: false });
  const toasts = recordToasts();
  const music = new Music(new ToolVisit(IMAGE));
  await music.extractAudioFromVideo(`${cacheDir}/silent.mp4`);
  // The failure must also end the waiting state, or the card would show its spinner forever.
  expect([toasts, music.audioSource, music.extracting]).toEqual([
    ['error: 音频提取失败'],
    undefined,
    false,
  ]);
});
