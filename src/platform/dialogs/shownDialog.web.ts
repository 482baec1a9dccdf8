import type { AlertButton } from 'react-native';
import type { DialogAnswer, DialogData, DialogKind } from '../contracts/Dialogs';

/** Dialogs opened by the page itself, which the phone does not know. */
export interface AlertData {
  title: string;
  message?: string;
  buttons: AlertButton[];
  cancelable: boolean;
}
export type ShownKind = Exclude<DialogKind, 'clipboard' | 'microphone'> | 'alert';
type DataOf<K extends ShownKind> = K extends DialogKind ? DialogData<K> : AlertData;
/** The answer to an alert is the index of the pressed button. */
type AnswerOf<K extends ShownKind> = K extends DialogKind ? DialogAnswer<K> : number | 'closed';

export interface Shown<K extends ShownKind = ShownKind> {
  key: string;
  kind: K;
  data: DataOf<K>;
  answer(value: AnswerOf<K>): void;
}
