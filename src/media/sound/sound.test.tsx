/*
 * Tests `useSound` and `usePlayback` against a fake `VideoView` that draws nothing and records its
 * props by URI. A test plays a sound, then calls the recorded callbacks as a real player would,
 * and checks the state of the hooks.
 */
import { act, cleanup, render, renderHook } from '@testing-library/react';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { VideoViewProps } from '@/platform/views';
import { usePlayback } from '../player/usePlayback';
import { SoundHost, useSound } from '.';

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory uses this map.
 */
const mounted = vi.hoisted(() => new Map<string, VideoViewProps>());
vi.mock('@/platform/views', () => ({
  VideoView(props: VideoViewProps) {
    // Without a dependency list this runs after every render, so the map holds the latest
    // callbacks, and unmounting removes the entry.
    useEffect(() => {
      mounted.set(props.source.uri, props);
      return () => void mounted.delete(props.source.uri);
    });
    return null;
  },
}));

const load = (uri: string) =>
  mounted.get(uri)?.onLoad?.({ duration: 9, naturalSize: { width: 0, height: 0 } });

// `useSound` renders no player itself, so its sounds need this host.
beforeEach(() => void render(<SoundHost />));
afterEach(cleanup);

it('only one sound plays at a time, across all kinds of players', () => {
  const [first, second] = [renderHook(useSound).result, renderHook(useSound).result];
  const { playback } = renderHook(() => usePlayback('song')).result.current;
  act(() => first.current.play({ uri: 'a' }));
  // Taken now, because the entry for "a" disappears once "b" replaces it.
  const { onError } = mounted.get('a')!;
  act(() => second.current.play({ uri: 'b' }));
  act(() => {
    onError?.(new Error('too late'));
    load('b');
  });
  expect([...mounted.keys()]).toEqual(['b']);
  expect(first.current).toMatchObject({ loading: false, isPlaying: false, error: false });
  expect(second.current.isPlaying).toBe(true);

  act(playback.play);
  // Nothing stays mounted, since `usePlayback` returns its player as an element that this test
  // never renders.
  expect([mounted.size, second.current.isPlaying, playback.isPaused]).toEqual([0, false, false]);
  act(() => first.current.play({ uri: 'a' }));
  expect(playback.isPaused).toBe(true);
});

it('continues after buffering', () => {
  const { result } = renderHook(() => usePlayback('song', { autoPlay: true }));
  render(result.current.player);
  act(() => load('song'));
  vi.useFakeTimers();
  act(() => {
    mounted.get('song')?.onBuffer?.({ isBuffering: true });
    mounted.get('song')?.onPlaybackStateChanged?.({ isPlaying: false });
    // Gives a delayed reaction to the reported stop the chance to run before the check.
    vi.runAllTimers();
  });
  vi.useRealTimers();
  expect(result.current.playback.isPaused).toBe(false);
});

it('reports the end and errors', () => {
  const { result } = renderHook(useSound);
  const onEnd = vi.fn();
  act(() => result.current.play({ uri: 'a', onEnd }));
  act(() => mounted.get('a')?.onEnd?.());
  act(() => result.current.play({ uri: 'b', onEnd }));
  act(() => mounted.get('b')?.onError?.(new Error('404')));
  // Only "a" reached its end; the failure of "b" must not count as one.
  expect(onEnd).toHaveBeenCalledOnce();
  expect(result.current).toMatchObject({ loading: false, isPlaying: false, error: true });
});

it('stops when its component unmounts', () => {
  const { result, unmount } = renderHook(useSound);
  act(() => result.current.play({ uri: 'a' }));
  unmount();
  // The player is closed by now, so `play` must return before hosting anything.
  act(() => result.current.play({ uri: 'a trial that came late' }));
  expect(mounted.size).toBe(0);
});
