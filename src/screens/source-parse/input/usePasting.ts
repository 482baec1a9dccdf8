import { useRef } from 'react';
import { paste } from '@/components/clipboard';
import { showToast } from '@/components/overlays';
import { emitter } from '@/services/emitter';
import { tellOfLostNetwork } from '../tellOfLostNetwork';

/**
 * Hands over what is on the clipboard, one reading at a time. The dialog that would offer the same text
 * by itself stays away meanwhile.
 */
export function usePasting() {
  const isBusy = useRef(false);
  return async (take: (text: string) => unknown): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      emitter.emit('cancelClipboardModal');
      const text = (await paste(false))?.trim();
      if (text) await take(text);
      else showToast('剪贴板内容为空');
    } catch (error) {
      tellOfLostNetwork(error);
    } finally {
      isBusy.current = false;
    }
  };
}
