import Quill, { Delta, type Range } from 'quill/core';
import { type EditorEvent, type EditorRequest, RECEIVER } from '@/screens/dubbing/editor/protocol';
import type { PointMark } from '@/screens/dubbing/script/contents';
import { outsideOfSpan } from '@/screens/dubbing/script/spans';
import { registerBlots } from './blots';
import { Caret } from './Caret';
import { handleClipboard } from './clipboard';
import { createCommands } from './commands';
import { ScriptDocument } from './ScriptDocument';
import { selectionKeys } from './selectionKeys';
import { style } from './style';

const app = window as unknown as { ReactNativeWebView: { postMessage(text: string): void } };
const send = (event: EditorEvent) => app.ReactNativeWebView.postMessage(JSON.stringify(event));

document.head.appendChild(document.createElement('style')).textContent = style;
registerBlots();
const quill = new Quill(document.body.appendChild(document.createElement('div')), {
  modules: {
    keyboard: {
      bindings: { ...selectionKeys, paragraph: { key: 'Enter', handler: leaveSpan } },
    },
  },
});
quill.root.spellcheck = false;
const caret = new Caret(quill);
const script = new ScriptDocument(quill, caret, send);
const commands = createCommands(quill, caret, script);
handleClipboard(caret, script, send);

quill.root.addEventListener('focus', () => send({ type: 'focus' }));
quill.root.addEventListener('blur', () => send({ type: 'blur' }));

/** At the edge of a span, a new paragraph starts outside of it. */
function leaveSpan(range: Range): boolean {
  if (!range.length) range.index = outsideOfSpan(script.contents, range.index);
  // Quill's own handler continues with the changed range.
  return true;
}

/**
 * Phone keyboards send no key event, and the browser would only delete the invisible character
 * beside a mark.
 */
quill.root.addEventListener('beforeinput', (event) => {
  const { range } = caret;
  if (event.inputType !== 'deleteContentBackward' || !range?.index || range.length) return;
  if (quill.getText(range.index - 1, 1)) return;
  event.preventDefault();
  script.update(new Delta().retain(range.index - 1).delete(1));
});

/** Focusing it for a moment ends the composing without closing the keyboard. */
const otherField = document.body.appendChild(document.createElement('input'));
otherField.className = 'other-field';
otherField.tabIndex = -1;
otherField.ariaHidden = 'true';

/** They neither need what is being composed with an input method, nor break it off. */
const immediate = new Set<EditorRequest['command']>([
  'configure',
  'focus',
  'blur',
  'hasFocus',
  'customCursor',
]);
/** Requests that wait until the composed text is part of the contents. */
let waiting: EditorRequest[] = [];

function receive(request: EditorRequest): void {
  const mustWait = quill.composition.isComposing || waiting.length > 0;
  if (!mustWait || immediate.has(request.command)) {
    answer(request);
    return;
  }
  waiting.push(request);
  // The pause of a new paragraph comes by itself, and must not disturb the typing.
  const { type } = (request.args[1] ?? {}) as Partial<PointMark>;
  if (type === 'pause-paragraph' || request.command === 'composed') return;
  // Ends the composing: its text is about to go, or the user has tapped a tool.
  if (request.command === 'setContents') {
    const [, , wasEmpty] = request.args;
    // What is being written in an empty editor stays.
    if (!wasEmpty) quill.root.blur();
    return;
  }
  otherField.focus({ preventScroll: true });
  setTimeout(commands.focus);
}

// Quill takes over the composed text after this event.
quill.root.addEventListener('compositionend', () =>
  setTimeout(() => {
    const requests = waiting;
    waiting = [];
    requests.forEach(receive);
  }),
);

function answer({ id, command, args }: EditorRequest): void {
  let result: unknown;
  try {
    result = (commands[command] as (...args: unknown[]) => unknown)(...args);
  } finally {
    send({ type: 'answer', id, result });
  }
}

Object.assign(window, { [RECEIVER]: receive });
send({ type: 'ready' });
