/*
 * Carries out the app's commands on the Quill editor, the caret and the script. Reading goes to
 * Quill or the caret, while changes of the contents go through the script document instead of
 * directly to Quill. Commands that depend on the place or the selection check it first, and return
 * `false` without a change if it doesn't fit. In all positions a mark counts as one character.
 */
import type Quill from 'quill/core';
import { Delta } from 'quill/core';
import type { EditorCommands } from '@/screens/dubbing/editor/protocol';
import {
  embedOp,
  isContentsPureText,
  isFormat,
  isPauseParagraph,
  type ScriptContents,
  spanOps,
} from '@/screens/dubbing/script/contents';
import { canInsertAt, cutsSpan } from '@/screens/dubbing/script/spans';
import type { Caret } from './Caret';
import { type ScriptDocument, toDelta } from './ScriptDocument';

export function createCommands(quill: Quill, caret: Caret, script: ScriptDocument): EditorCommands {
  const getContents = (index = 0, length = quill.getLength() - index) =>
    quill.getContents(index, length) as ScriptContents;

  return {
    configure({ color, placeholderColor, placeholder, limit }) {
      document.body.style.setProperty('--color', color);
      document.body.style.setProperty('--placeholder', placeholderColor);
      quill.root.dataset.placeholder = placeholder;
      // Only a missing limit becomes infinite; a limit of 0 stays 0.
      script.limit = limit ?? Number.POSITIVE_INFINITY;
    },
    getRange: () => caret.range,
    setRange: (index, length) => caret.moveTo(index, length),
    getContents,
    setContents: (...args) => script.replace(...args),
    updateContents: (contents) => script.rewrite(contents),
    // A missing length gives no text, whereas Quill would read up to the end.
    getText: (index, length) => (length ? quill.getText(index, length) : ''),

    insert(wanted, { type, value }) {
      const isParagraphPause = type === 'pause-paragraph';
      let { index } = caret.clamp({ index: wanted, length: 0 });
      // The pauses of earlier paragraphs may have moved the line break since the app heard of it.
      if (isParagraphPause) {
        const [line, offset] = quill.getLine(index);
        // Moves to just before the line break, which counts in the line's length. In the line
        // `abc`, of length 4, an offset of 1 adds 2, so index 1 becomes 3.
        if (line) index += line.length() - 1 - offset;
      }
      if (!canInsertAt(script.contents, index)) return false;
      // The paragraph already ends with a pause, so the request counts as done and no second pause
      // is added.
      if (isParagraphPause && index > 0 && isPauseParagraph(getContents(index - 1, 1).ops[0])) {
        return true;
      }
      const change = new Delta().retain(index).concat(toDelta({ ops: [embedOp(type, value)] }));
      // Doesn't move the caret after a paragraph pause, because the user may already be typing the
      // next line.
      script.update(change, isParagraphPause ? undefined : { index: index + 1, length: 0 });
      return true;
    },

    format(index, length, span) {
      const selected = getContents(index, length);
      // Marks cannot be nested, so the selection must be plain words that have no format yet.
      if (!length || !isContentsPureText(selected) || selected.ops.some(isFormat)) return false;
      if (!canInsertAt(script.contents, index)) return false;
      // Skips the op for the words, because they are already in the document and only get the
      // format below.
      const [prefix, , ...closing] = spanOps('', span);
      const change = new Delta()
        .retain(index)
        .concat(toDelta({ ops: [prefix!] }))
        .retain(length, { [span.type]: true })
        .concat(toDelta({ ops: closing }));
      // One position for the prefix and two for the closing marks: a span around 4 characters at
      // index 10 leaves the caret at 17.
      script.update(change, { index: index + length + 3, length: 0 });
      return true;
    },

    // Quill's text leaves out embeds, so putting the bare text in place of the range drops both
    // marks and formats. A prefix, `ab`, a suffix and a label have length 5, of which 2 characters
    // come back.
    removeFormat(index, length) {
      const words = quill.getText(index, length);
      script.update(new Delta().retain(index).insert(words).delete(length));
    },

    replaceText(index, length, text) {
      if (cutsSpan(script.contents, { index, length })) return false;
      const change = new Delta().retain(index).insert(text).delete(length);
      // Selects the new text, whose length may differ from the old one.
      script.update(change, { index, length: text.length });
      return true;
    },

    focus() {
      const { index = 0, length = 0 } = caret.range ?? {};
      // Setting a selection also focuses the editor. Without a known range, the caret goes to the
      // start.
      quill.setSelection(index, length, 'silent');
    },
    blur: () => quill.root.blur(),
    hasFocus: () => quill.hasFocus(),
    // Has nothing to do itself: the request waits until composing has ended, so its answer tells
    // the app that the composed text is in the contents.
    composed() {},
    customCursor: (command) => caret.setHidden(command === 'hide'),
  };
}
