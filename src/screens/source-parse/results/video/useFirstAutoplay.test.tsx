/*
 * Follows two results through one pending autoplay, using a page that is hidden at first. Hooks
 * are rendered without an observer, so the test rerenders them by hand after a change.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { expect, test } from 'vitest';
import { PageShown } from '@/components';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';
import { useFirstAutoplay } from './useFirstAutoplay';

test('a new video starts once, when its page is shown, and no older one with it', () => {
  const settings = SourceParseSettingsStore.shared();
  let isShown = false;
  const open = () =>
    renderHook(useFirstAutoplay, {
      wrapper: (page: PropsWithChildren) => <PageShown value={isShown}>{page.children}</PageShown>,
    });
  // Mounted before the flag is raised, so it never counts as new.
  const older = open();
  settings.setPendingExtractAutoplay(true);
  const { result, rerender } = open();
  expect(result.current.autoPlay).toBe(false);

  isShown = true;
  older.rerender();
  rerender();
  expect([older, { result }].map((view) => view.result.current.autoPlay)).toEqual([false, true]);
  act(() => result.current.onLoad());
  // Raising the flag again must not restart a video that has already loaded.
  settings.setPendingExtractAutoplay(true);
  rerender();
  expect(result.current.autoPlay).toBe(false);
});
