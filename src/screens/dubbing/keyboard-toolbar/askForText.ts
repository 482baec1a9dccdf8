import { showInputModal } from '../components/InputModal';
import { KeyboardToolBarController } from './KeyboardToolBarController';

type Options = Omit<Parameters<typeof showInputModal>[0], 'onConfirm' | 'onCancel'>;

/**
 * Opens an input dialog without hiding the toolbar. The dialog stays open if `take` returns false.
 */
export function askForText(options: Options, take: (text: string) => boolean): void {
  const toolbar = KeyboardToolBarController.shared();
  toolbar.removeKeyboardHideListener();
  const close = showInputModal({
    ...options,
    onCancel: toolbar.addKeyboardHideListener,
    onConfirm(text) {
      if (!take(text)) return;
      close();
      toolbar.addKeyboardHideListener();
    },
  });
}
