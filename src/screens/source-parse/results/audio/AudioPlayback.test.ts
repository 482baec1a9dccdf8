/*
 * Checks how AudioPlayback moves between states when loading times out and when the user seeks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AudioPlayback } from './AudioPlayback';

// Fake timers let a test pass the 15 seconds of the load timeout at once.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a sound that loads after it was given up can be played, but does not start by itself', () => {
  const playback = new AudioPlayback({ autoPlay: true, loadTimeout: 15000 });
  playback.loadStarted();
  vi.advanceTimersByTime(15000);
  expect(playback.status).toBe('failed');
  playback.loaded({ duration: 75.9 });
  expect(playback).toMatchObject({ status: 'ready', isPaused: true, duration: 75.9 });
});

// Progress to 4 is ignored between seekStarted and sought, so the time stays 3 until the seek sets
// 60. The end then returns it to 0, paused.
test('a held thumb is not moved by the sound that plays on', () => {
  const playback = new AudioPlayback({ autoPlay: true, loadTimeout: 0 });
  playback.progressed({ currentTime: 3 });
  playback.seekStarted();
  playback.progressed({ currentTime: 4 });
  expect(playback.currentTime).toBe(3);
  playback.sought(60);
  expect(playback.currentTime).toBe(60);
  playback.progressed({ currentTime: 61 });
  playback.ended();
  expect(playback).toMatchObject({ currentTime: 0, isPaused: true });
});
