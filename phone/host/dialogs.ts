import type { DialogAnswer, DialogData, DialogKind } from '../../src/platform/contracts/Dialogs.ts';
import { emit, isPageOpen, onPagesGone } from './socket.ts';

const open = new Map<number, { kind: DialogKind; resolve(answer: unknown): void }>();
const preset = new Map<DialogKind, unknown[]>();
let last = 0;

/** Shows a system dialog in the app's page and waits for the user's answer. */
export function ask<K extends DialogKind>(kind: K, data: DialogData<K>): Promise<DialogAnswer<K>> {
  const known = preset.get(kind);
  if (known?.length) return Promise.resolve(known.shift() as DialogAnswer<K>);
  if (!isPageOpen()) return Promise.resolve('closed');
  return new Promise((resolve) => {
    const id = ++last;
    open.set(id, { kind, resolve });
    emit('dialog_open', { id, kind, data });
  });
}

export function answer(id: number, value: unknown): void {
  const dialog = open.get(id);
  if (!open.delete(id)) return;
  // Close it in other windows of the app, too.
  emit('dialog_close', { id });
  dialog?.resolve(value);
}

/** Closes all open dialogs of that kind. */
export function dismiss(kind: DialogKind): void {
  for (const [id, dialog] of [...open]) if (dialog.kind === kind) answer(id, 'closed');
}

export function answerNext(kind: DialogKind, value: unknown): void {
  preset.set(kind, [...(preset.get(kind) ?? []), value]);
}

onPagesGone(() => {
  for (const id of [...open.keys()]) answer(id, 'closed');
});
