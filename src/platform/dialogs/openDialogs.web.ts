/*
 * Keeps the list of open dialogs and redraws the layer whenever that list changes. Alerts from the
 * page and requests from the phone share the list and leave it before their answer goes out.
 * Clipboard and microphone requests are answered without entering it.
 */
import type { DialogAnswer } from '../contracts/Dialogs';
import { module } from '../module.web';
import { operateMicrophone } from './microphone.web';
import type { AlertData, Shown } from './shownDialog.web';

let shown: readonly Shown[] = [];
let draw: ((dialogs: readonly Shown[]) => void) | undefined;
let last = 0;

/** The dialog layer is loaded with the first dialog. */
async function drawn(): Promise<void> {
  const { mount } = await import('./DialogLayer.web');
  // Several changes may wait for the import at once. `??=` lets only the first of them mount the
  // layer, and each then draws the list as it is by now, not as it was at its own change.
  draw ??= mount();
  draw(shown);
}

function change(next: readonly Shown[]): void {
  shown = next;
  void drawn();
}

const close = (key: string) => change(shown.filter((dialog) => dialog.key !== key));

export function showAlert(data: AlertData): Promise<number | 'closed'> {
  const key = `alert ${++last}`;
  return new Promise((resolve) => {
    const answer = (value: number | 'closed') => {
      close(key);
      resolve(value);
    };
    change([...shown, { key, kind: 'alert', data, answer } as Shown]);
  });
}

const readClipboard = (): Promise<DialogAnswer<'clipboard'>> =>
  navigator.clipboard.readText().then(
    (text) => ({ text }),
    () => 'closed',
  );

const phone = module('Dialogs');
phone?.on('dialog_open', async ({ id, kind, data }) => {
  if (kind === 'clipboard') return void phone.answer(id, await readClipboard());
  if (kind === 'microphone') return void phone.answer(id, await operateMicrophone(data));
  const key = `phone ${id}`;
  const answer = (value: unknown) => {
    close(key);
    void phone.answer(id, value);
  };
  change([...shown, { key, kind, data, answer } as Shown]);
});
// Removes the dialog without calling its `answer`, so nothing goes back to the phone.
phone?.on('dialog_close', ({ id }) => close(`phone ${id}`));
phone?.on('app_returned', () => document.dispatchEvent(new Event('visibilitychange')));
