import type { AlertButton } from 'react-native';
import type {
  DialogAnswer,
  DialogData,
  DialogKind,
  Dialogs,
  DialogsEvents,
} from '../contracts/Dialogs';
import { module } from '../module.web';

/** Dialogs that the page itself asks for; the phone knows nothing of them. */
interface AlertData {
  title: string;
  message?: string;
  buttons: AlertButton[];
  cancelable: boolean;
}
export type ShownKind = Exclude<DialogKind, 'clipboard'> | 'alert';
type DataOf<K extends ShownKind> = K extends DialogKind ? DialogData<K> : AlertData;
/** An alert is answered with the number of the pressed button. */
type AnswerOf<K extends ShownKind> = K extends DialogKind ? DialogAnswer<K> : number | 'closed';

export interface Shown<K extends ShownKind = ShownKind> {
  key: string;
  kind: K;
  data: DataOf<K>;
  answer(value: AnswerOf<K>): void;
}

let shown: readonly Shown[] = [];
let draw: ((dialogs: readonly Shown[]) => void) | undefined;
let last = 0;

/** Nothing of the layer is needed before the first dialog. */
async function drawn(): Promise<void> {
  const { mount } = await import('./DialogLayer.web');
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

const phone = module<Dialogs, DialogsEvents>('Dialogs');
phone?.on('dialog_open', async ({ id, kind, data }) => {
  if (kind === 'clipboard') return void phone.answer(id, await readClipboard());
  const key = `phone ${id}`;
  const answer = (value: unknown) => {
    close(key);
    void phone.answer(id, value);
  };
  change([...shown, { key, kind, data, answer } as Shown]);
});
phone?.on('dialog_close', ({ id }) => close(`phone ${id}`));
