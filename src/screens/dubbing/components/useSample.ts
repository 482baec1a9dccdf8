import { useEffect } from 'react';
import { type PlayOptions, useSound } from '@/media/sound';
import { showToast } from '@/services/overlays';

/** Shows a toast if a sound cannot be played. */
export function useFailureToast(hasFailed: boolean): void {
  useEffect(() => {
    if (hasFailed) showToast('播放失败，请重试', { type: 'error' });
  }, [hasFailed]);
}

/** A function makes the sound playable first. */
export type SampleUri = string | (() => Promise<string>);

/** A sound with a toggle to play and stop it. */
export function useSample({
  uri = '',
  ...manner
}: Omit<Partial<PlayOptions>, 'uri'> & { uri?: SampleUri }) {
  const { loading, isPlaying, error, play, stop } = useSound();
  const isSounding = loading || isPlaying;
  useFailureToast(error);
  const start = (found: string) => play({ uri: found, ...manner });
  const prepare = () =>
    typeof uri === 'string' ? start(uri) : void uri().then(start, () => start(''));
  return { isSounding, isPlaying, toggle: isSounding ? stop : prepare };
}
