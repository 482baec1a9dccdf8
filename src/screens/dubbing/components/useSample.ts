import { useEffect } from 'react';
import { type PlayOptions, useSound } from '@/media/sound';
import { showToast } from '@/services/overlays';

/** A tap on "play" does not end in silence when the sound cannot be had. */
export function useFailureToast(hasFailed: boolean): void {
  useEffect(() => {
    if (hasFailed) showToast('播放失败，请重试', { type: 'error' });
  }, [hasFailed]);
}

/** A sound that one tap starts and the next one stops. */
export function useSample({ uri = '', ...manner }: Partial<PlayOptions>) {
  const { loading, isPlaying, error, play, stop } = useSound();
  const isSounding = loading || isPlaying;
  useFailureToast(error);
  return { isSounding, isPlaying, toggle: isSounding ? stop : () => play({ uri, ...manner }) };
}
