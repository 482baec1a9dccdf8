import type Quill from 'quill/core';
import { Delta, Op } from 'quill/core';
import type { EditorEvent } from '@/screens/dubbing/editor/protocol';
import type { Range, ScriptContents } from '@/screens/dubbing/script/contents';
import { addedMarks, fitToLimit, scriptLength } from '@/screens/dubbing/script/limit';
import { tidy } from '@/screens/dubbing/script/tidy';
import { contentsToText } from '@/screens/dubbing/script/write';
import type { Caret } from './Caret';
import { keepLabels } from './labels';

export const toDelta = ({ ops }: ScriptContents) => new Delta(ops as Op[]);

function addedRanges(change: Delta): Range[] {
  const added: Range[] = [];
  let index = 0;
  for (const op of change.ops) {
    if (op.insert) added.push({ index, length: Op.length(op) });
    if (!op.delete) index += Op.length(op);
  }
  return added;
}

/**
 * Runs after every change by the user or the app: repairs the marks, enforces the limit, and
 * notifies the app.
 */
export class ScriptDocument {
  limit = Number.POSITIVE_INFINITY;
  private textNumber = 0;
  private typed: { before: Delta; change: Delta } | undefined;

  constructor(
    private readonly quill: Quill,
    private readonly caret: Caret,
    private readonly send: (event: EditorEvent) => void,
  ) {
    quill.on('text-change', (change: Delta, before: Delta, source: string) => {
      if (source !== 'user') return;
      // Deferred, because Quill only places the caret after this event. It also replaces a
      // selection in two steps, which are combined here.
      if (!this.typed) queueMicrotask(() => this.settleTyping());
      this.typed = {
        before: this.typed?.before ?? before,
        change: this.typed?.change.compose(change) ?? change,
      };
    });
  }

  get contents(): ScriptContents {
    return this.quill.getContents() as ScriptContents;
  }

  /** Applies a change by the app. `selection` is the selection after it. */
  update(change: Delta, selection?: Range): void {
    const before = this.quill.getContents();
    this.apply(change);
    if (selection) this.caret.moveTo(selection.index, selection.length);
    this.settle(change.compose(this.keepLabels(before, change)));
  }

  /** Applies contents with a few different marks. The caret stays at its words. */
  rewrite(contents: ScriptContents): void {
    this.update(this.quill.getContents().diff(toDelta(this.fit(contents))));
  }

  replace(contents: ScriptContents, textNumber: number, wasEmpty: boolean): void {
    this.textNumber = textNumber;
    const { range } = this.caret;
    const { scrollTop } = this.quill.root;
    const typed = wasEmpty ? this.quill.getContents(0, this.quill.getLength() - 1) : new Delta();
    this.quill.setContents(toDelta(this.fit(contents)), 'silent');
    const continuation = new Delta().retain(this.quill.getLength() - 1).concat(typed);
    this.quill.updateContents(continuation, 'silent');
    this.quill.root.scrollTop = scrollTop;
    // A script that arrives after the tap into the empty editor is continued at its end.
    const isContinued = wasEmpty && this.quill.hasFocus();
    if (range) this.caret.moveTo(isContinued ? this.quill.getLength() : range.index);
    this.settle(continuation);
    // Undo must not restore another script under this one's name.
    this.quill.history.clear();
  }

  /**
   * Shortens contents to the limit. Removes new marks if only those were added, and otherwise the
   * end of the text.
   */
  private fit(contents: ScriptContents): ScriptContents {
    if (this.hasRoomFor(contents)) return contents;
    this.send({ type: 'overflow' });
    const everything = [{ index: 0, length: Number.POSITIVE_INFINITY }];
    return fitToLimit(contents, addedMarks(this.contents, contents) ?? everything, this.limit);
  }

  private hasRoomFor(contents: ScriptContents): boolean {
    return scriptLength(contentsToText(contents, false)) <= this.limit;
  }

  private settleTyping(): void {
    const { before, change } = this.typed!;
    this.typed = undefined;
    this.caret.restoreAfterComposing();
    const typed = this.placeAtCaret(before, change);
    const kept = this.keepLabels(before, typed);
    const isWhole = this.settle(typed.compose(kept));
    const [retained, inserted] = typed.ops;
    if (isWhole && typeof retained?.retain === 'number' && inserted?.insert === '\n') {
      this.send({ type: 'lineBreak', index: kept.transformPosition(retained.retain) });
    }
  }

  private keepLabels(before: Delta, change: Delta): Delta {
    const kept = keepLabels(before as ScriptContents, change);
    this.apply(kept);
    return kept;
  }

  /** After composing, Quill may report the words after the caret as deleted and inserted again. */
  private placeAtCaret(before: Delta, change: Delta): Delta {
    if (!change.ops.some((op) => op.delete)) return change;
    const after = before.compose(change);
    const added = after.length() - before.length();
    return before.diff(after, (this.caret.range?.index ?? 0) - added);
  }

  /** Returns whether the whole change was within the limit. */
  private settle(change: Delta): boolean {
    const tidied = tidy(this.contents);
    const isWhole = this.hasRoomFor(tidied);
    const mending = this.quill.getContents().diff(toDelta(tidied));
    this.apply(mending);
    if (!isWhole) {
      const added = addedRanges(change.compose(mending));
      const fitted = toDelta(fitToLimit(tidied, added, this.limit));
      this.apply(toDelta(tidied).diff(fitted, this.caret.range?.index));
      this.send({ type: 'overflow' });
    }
    const text = contentsToText(this.contents, false);
    this.send({
      type: 'change',
      text: text === '\n' ? '' : text,
      textNumber: this.textNumber,
    });
    return isWhole;
  }

  private apply(change: Delta): void {
    if (change.ops.length) this.caret.follow(this.quill.updateContents(change, 'silent'));
  }
}
