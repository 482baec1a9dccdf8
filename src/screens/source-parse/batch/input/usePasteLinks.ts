import { useRef } from 'react';
import { paste } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { showToast } from '@/services/overlays';
import { validateLink } from '@/services/validators';
import { BatchContentController } from '../store/BatchContentController';

/** Returns all lines that contain a link. */
export const linksIn = (text: string): string[] => text.split('\n').filter(validateLink);

export const showInvalidLinkToast = () => showToast('请检查链接是否有效');

/** Returns a function that reads the links from the clipboard. Calls during a read are ignored. */
export function usePasteLinks() {
  const isBusy = useRef(false);
  return async (take: (links: string[]) => void): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      // Cancels the dialog that offers copied links.
      emitter.emit('cancelClipboardModal');
      const { isFull, tellLimit } = BatchContentController.shared();
      if (isFull) return tellLimit();
      const text = await paste();
      if (!text) return;
      const links = linksIn(text);
      if (links.length) take(links);
      else showInvalidLinkToast();
    } finally {
      isBusy.current = false;
    }
  };
}
