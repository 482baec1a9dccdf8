/*
 * Checks the rules of Playback without a real player: the tests call its methods as a view would
 * on platform and user events, then compare state, seeks and callbacks. Most start from a helper
 * that returns a loaded clip of ten seconds. Timers are faked because a stop by the platform only
 * counts after a short delay.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Playback, type PlaybackOptions } from './Playback';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const clip = { duration: 10, naturalSize: { width: 320, height: 240 } };

/**
 * The returned list of calls is live, so it grows during a test; [[true]] means one call with
 * true.
 */
function loaded(options: PlaybackOptions = {}) {
  const onPlaybackPausedChange = vi.fn();
  const playback = new Playback({ onPlaybackPausedChange, ...options });
  const seek = vi.fn();
  playback.view = { seek };
  playback.loaded(clip);
  return { playback, seek, told: onPlaybackPausedChange.mock.calls };
}

test('shows the poster before the start and after the end', () => {
  const { playback, seek, told } = loaded();
  expect(playback).toMatchObject({ isPaused: true, isCovered: true });
  playback.playFromBeginning();
  expect(playback).toMatchObject({ isPaused: false, isCovered: false });
  playback.progressed({ currentTime: 10, playableDuration: 10 });
  playback.ended();
  expect(playback).toMatchObject({ isPaused: true, isCovered: true });
  playback.toggle();
  // The first seek comes from playFromBeginning, the second from toggle, as play rewinds a video
  // that has ended.
  expect(seek.mock.calls).toEqual([[0], [0]]);
  expect(told).toEqual([[false], [true], [false]]);
});

test('does not change its state if the parent controls it', () => {
  const { playback, told } = loaded({ paused: true });
  playback.toggle();
  expect(playback.isPaused).toBe(true);
  expect(told).toEqual([[false]]);
  // Stands for the parent granting the request by changing its paused option.
  playback.follow(false);
  expect(playback).toMatchObject({ isPaused: false, isCovered: false });
});

test('reports progress only while playing, or when the user seeks', () => {
  const onProgress = vi.fn();
  const { playback } = loaded({ onProgress });
  playback.seek(5);
  playback.progressed({ currentTime: 5, playableDuration: 10 });
  expect(onProgress).not.toHaveBeenCalled();
  playback.play();
  playback.progressed({ currentTime: 5.2, playableDuration: 10 });
  expect(onProgress).toHaveBeenCalledOnce();
  playback.pause();
  // Reported although paused, because moveTo calls onProgress itself, with the clip's duration as
  // playableDuration.
  playback.moveTo(8);
  expect(onProgress.mock.lastCall).toEqual([{ currentTime: 8, playableDuration: 10 }]);
});

test('ignores the end of a repeated video', () => {
  const onEnd = vi.fn();
  const { playback, told } = loaded({ autoPlay: true, repeat: true, onEnd });
  // The platform pauses for a moment and then continues.
  playback.changed({ isPlaying: false });
  playback.ended();
  // Replaces the pending timer of the stop, so only the playing state is settled and nothing
  // changes.
  playback.changed({ isPlaying: true });
  vi.runAllTimers();
  expect(playback.isPaused).toBe(false);
  expect(told).toEqual([]);
  expect(onEnd).not.toHaveBeenCalled();
});

test('reports a pause by the system, but not one by loading, seeking or buffering', () => {
  const { playback, told } = loaded({ autoPlay: true });
  const stop = () => {
    playback.changed({ isPlaying: false });
    vi.runAllTimers();
  };
  playback.buffered({ isBuffering: true });
  stop();
  playback.buffered({ isBuffering: false });
  playback.seek(5);
  stop();
  // Progress marks the seek as finished, so the next stop counts as a real pause.
  playback.progressed({ currentTime: 5, playableDuration: 10 });
  expect(told).toEqual([]);
  stop();
  expect(told).toEqual([[true]]);
});

test('pauses when autoPlay is turned off, unless autoplayUserPreference is set', () => {
  for (const autoplayUserPreference of [false, true]) {
    const { playback } = loaded({ autoPlay: true });
    // Options are not observable, so followAutoPlay has to be called after replacing them.
    playback.options = { autoPlay: false, autoplayUserPreference };
    playback.followAutoPlay();
    expect(playback.isPaused).toBe(!autoplayUserPreference);
  }
});

test('retries after an error when the play button is pressed', () => {
  const playback = new Playback({});
  playback.failed();
  // A failed player retries even though isPaused is still true, and the retry also starts playing.
  playback.toggle();
  expect(playback).toMatchObject({ status: 'loading', attempt: 1, isPaused: false });
});
