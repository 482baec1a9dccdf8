import Quill, { Delta } from 'quill/core';
import { type EditorEvent, type EditorRequest, RECEIVER } from '@/screens/dubbing/editor/protocol';
import { registerBlots } from './blots';
import { Caret } from './Caret';
import { createCommands } from './commands';
import { ScriptDocument } from './ScriptDocument';
import { style } from './style';

const app = window as unknown as { ReactNativeWebView: { postMessage(text: string): void } };
const send = (event: EditorEvent) => app.ReactNativeWebView.postMessage(JSON.stringify(event));

document.head.appendChild(document.createElement('style')).textContent = style;
registerBlots();
const quill = new Quill(document.body.appendChild(document.createElement('div')));
quill.root.spellcheck = false;
const caret = new Caret(quill);
const script = new ScriptDocument(quill, caret, send);
const commands = createCommands(quill, caret, script);

quill.root.addEventListener('focus', () => send({ type: 'focus' }));
quill.root.addEventListener('blur', () => send({ type: 'blur' }));

/** A document that is only parsed loads and runs nothing. */
function wordsOf(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const code of body.querySelectorAll('script, style')) code.remove();
  return body.textContent ?? '';
}

/** Whatever was copied comes in as plain text. */
function paste(event: ClipboardEvent): void {
  event.preventDefault();
  const { clipboardData } = event;
  const { range } = caret;
  if (!clipboardData || !range) return;
  const copied = clipboardData.getData('text/plain') || wordsOf(clipboardData.getData('text/html'));
  const text = copied.replace(/\r\n?/g, '\n');
  if (!text) return;
  const change = new Delta().retain(range.index).insert(text).delete(range.length);
  script.update(change, { index: range.index + text.length, length: 0 });
}
// Before Quill's own listener, which leaves a handled event alone.
document.addEventListener('paste', paste, true);

/** A phone's keyboard sends no key, and the browser would delete only the unseen sign beside a mark. */
quill.root.addEventListener('beforeinput', (event) => {
  const { range } = caret;
  if (event.inputType !== 'deleteContentBackward' || !range?.index || range.length) return;
  if (quill.getText(range.index - 1, 1)) return;
  event.preventDefault();
  script.update(new Delta().retain(range.index - 1).delete(1));
});

function receive({ id, command, args }: EditorRequest): void {
  let result: unknown;
  try {
    result = (commands[command] as (...args: unknown[]) => unknown)(...args);
  } finally {
    send({ type: 'answer', id, result });
  }
}

Object.assign(window, { [RECEIVER]: receive });
send({ type: 'ready' });
