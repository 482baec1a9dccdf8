import { useRef } from 'react';
import { paste } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';

/**
 * Returns a function that reads the clipboard, and ignores calls during a read. It also cancels the
 * dialog that offers copied links.
 */
export function usePasting() {
  const isBusy = useRef(false);
  return async (take: (text: string) => unknown): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      emitter.emit('cancelClipboardModal');
      const text = await paste(false).finally(() => {
        isBusy.current = false;
      });
      if (text?.trim()) await take(text.trim());
      else showToast('剪贴板内容为空');
    } catch (error) {
      reportFailure(error);
    }
  };
}
