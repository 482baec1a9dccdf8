import { useEffect } from 'react';
import { type PlayOptions, useSound } from '@/media/sound';
import { showToast } from '@/services/overlays';

/** Shows a toast if a sound cannot be played. */
export function useFailureToast(hasFailed: boolean): void {
  useEffect(() => {
    if (hasFailed) showToast('播放失败，请重试', { type: 'error' });
  }, [hasFailed]);
}

/** A sound with a toggle to play and stop it. */
export function useSample({ uri = '', ...manner }: Partial<PlayOptions>) {
  const { loading, isPlaying, error, play, stop } = useSound();
  const isSounding = loading || isPlaying;
  useFailureToast(error);
  return { isSounding, isPlaying, toggle: isSounding ? stop : () => play({ uri, ...manner }) };
}
