import { useEffect } from 'react';
import { showToast } from '@/services/overlays';

/** A tap on "play" does not end in silence when the sound cannot be had. */
export function useFailureToast(hasFailed: boolean): void {
  useEffect(() => {
    if (hasFailed) showToast('播放失败，请重试', { type: 'error' });
  }, [hasFailed]);
}
