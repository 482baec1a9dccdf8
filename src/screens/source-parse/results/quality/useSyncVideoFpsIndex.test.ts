/*
 * Runs the hook through one long sequence in which each expectation builds on the selection left
 * by the step before, so the steps cannot be reordered.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import type { SourceItem } from '../../model/parseResult';
import { useSyncVideoFpsIndex } from './useSyncVideoFpsIndex';

afterEach(cleanup);

/**
 * Only 720 is marked as default; a video without it has no default at all.
 */
const video = (video_url: string, ...qualities: string[]): SourceItem => ({
  video_url,
  video_fps_list: qualities.map((quality) => ({ quality, is_default_quality: quality === '720' })),
});

test('keeps the selected quality until the video or the preferred quality changes', () => {
  const first = { item: video('a', '1080', '720', '480'), isBest: false };
  const { result, rerender } = renderHook(
    ({ item, isBest }) => useSyncVideoFpsIndex(item, isBest),
    {
      initialProps: first,
    },
  );
  const indexOf = (item: SourceItem, isBest: boolean) => {
    rerender({ item, isBest });
    return result.current[0];
  };
  const choose = (index: number) => act(() => result.current[1](index));

  expect(result.current[0]).toBe(1);
  choose(2);
  // A new object with the same URL counts as the same video.
  expect(indexOf(video('a', '1080', '720', '480'), false)).toBe(2);
  expect(indexOf(first.item, true)).toBe(0);
  choose(2);
  // Switching the preference off keeps the choice; switching it on, just above, moved it to 1080.
  expect(indexOf(first.item, false)).toBe(2);
  // Here 2 is the preset of the new video, whose 720 comes third.
  expect(indexOf(video('b', '2160', '1080', '720'), false)).toBe(2);
  expect(indexOf(video('c', '1080', '480'), false)).toBe(0);
  choose(1);
  expect(indexOf(video('c'), false)).toBe(0);
});
