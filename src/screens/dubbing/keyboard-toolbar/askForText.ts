import { showInputModal } from '../components/InputModal';
import { KeyboardToolBarController } from './KeyboardToolBarController';

type Options = Omit<Parameters<typeof showInputModal>[0], 'onConfirm' | 'onCancel'>;

/** A dialog whose keyboard leaves the toolbar alone. It stays open while `take` gives false. */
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
