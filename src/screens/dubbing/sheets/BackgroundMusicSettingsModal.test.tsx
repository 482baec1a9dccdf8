/*
 * Checks the way back from the music library: the event opens the sheet with the picked song, and
 * only saving writes the song, its volume and its time range to the store.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { afterEach, expect, it, vi } from 'vitest';
import { OverlayRoot } from '@/components';
import { emitter } from '@/services/emitter';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { BackgroundMusicSettingsModal } from './BackgroundMusicSettingsModal';

// The sheet is still animating when the test ends. With real timers it would render after the page
// is gone.
vi.useFakeTimers();
afterEach(cleanup);

it('reopens with the selected music and the current settings of the store', async () => {
  const store = DubbingContentController.shared();
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <OverlayRoot>
        <BackgroundMusicSettingsModal />
      </OverlayRoot>
    </SafeAreaInsetsContext>,
  );
  const music = { source_id: 7, title: '晨光' };
  // Changed after the first render, so the final check fails if the sheet saves a volume_rate that
  // it copied earlier.
  act(() => store.voice.setSettings({ volume_rate: 150 }));
  act(() => emitter.emit('dubbingMusicChange', { music, start: 3, end: 9, volume: 40 }));
  await act(() => vi.advanceTimersByTimeAsync(1000));
  screen.getByText('晨光');
  // Until it is saved, the pick exists only in the sheet.
  expect(store.voice.selectedBackgroundMusic).toBeUndefined();

  fireEvent.click(screen.getByText('保存配置'));
  expect(store.voice.selectedBackgroundMusic).toBe(music);
  expect(store.voice.settings).toMatchObject({
    volume_rate: 150,
    background_music_volume: 40,
    bg_start_time: 3,
    bg_end_time: 9,
  });
});
