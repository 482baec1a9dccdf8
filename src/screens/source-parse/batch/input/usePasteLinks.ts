import { useRef } from 'react';
import { paste } from '@/services/clipboard';
import { emitter } from '@/services/emitter';
import { showToast } from '@/services/overlays';
import { validateLink } from '@/services/validators';
import { BatchContentController } from '../store/BatchContentController';

/** Every line with a link in it, as it stands. */
export const linksIn = (text: string): string[] => text.split('\n').filter(validateLink);

export const tellInvalid = () => showToast('请检查链接是否有效');

/** Hands over the links on the clipboard, one reading at a time. */
export function usePasteLinks() {
  const isBusy = useRef(false);
  return async (take: (links: string[]) => void): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    try {
      // The dialog that offers a copied link by itself must not do so now.
      emitter.emit('cancelClipboardModal');
      const { isFull, tellLimit } = BatchContentController.shared();
      if (isFull) return tellLimit();
      const text = await paste();
      if (!text) return;
      const links = linksIn(text);
      if (links.length) take(links);
      else tellInvalid();
    } finally {
      isBusy.current = false;
    }
  };
}
