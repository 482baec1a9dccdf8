import type Quill from 'quill/core';
import { Delta, Op } from 'quill/core';
import type { EditorEvent } from '@/screens/dubbing/editor/protocol';
import type { Range, ScriptContents } from '@/screens/dubbing/script/contents';
import { fitToLimit } from '@/screens/dubbing/script/limit';
import { tidy } from '@/screens/dubbing/script/tidy';
import { contentsToText } from '@/screens/dubbing/script/write';
import type { Caret } from './Caret';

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

/** After every change, whoever made it: keeps the marks whole and the limit, then tells the app. */
export class ScriptDocument {
  limit = Number.POSITIVE_INFINITY;

  constructor(
    private readonly quill: Quill,
    private readonly caret: Caret,
    private readonly send: (event: EditorEvent) => void,
  ) {
    quill.on('text-change', (change: Delta, _before: Delta, source: string) => {
      if (source !== 'user') return;
      // Later, because Quill places the caret only when it has told of the change.
      queueMicrotask(() => this.settleTyping(change));
    });
  }

  get contents(): ScriptContents {
    return this.quill.getContents() as ScriptContents;
  }

  /** A change by the app; `selection` is where the caret stands after it. */
  update(change: Delta, selection?: Range): void {
    this.apply(change);
    if (selection) this.caret.moveTo(selection.index, selection.length);
    this.settle(() => change);
  }

  replace(contents: ScriptContents): void {
    const before = this.quill.getContents();
    const { range } = this.caret;
    const { scrollTop } = this.quill.root;
    this.quill.setContents(toDelta(contents), 'silent');
    this.quill.root.scrollTop = scrollTop;
    if (range) this.caret.moveTo(range.index);
    this.settle(() => before.diff(this.quill.getContents()));
    // Undoing must not bring another script back under this one's name.
    this.quill.history.clear();
  }

  private settleTyping(change: Delta): void {
    // Text composed directly beside a mark leaves Quill's caret in front of it.
    const [typed] = addedRanges(change);
    const { range } = this.caret;
    if (typed && range?.index === typed.index && !range.length) {
      this.caret.moveTo(typed.index + typed.length);
    }
    const isWhole = this.settle(() => change);
    const [retained, inserted] = change.ops;
    if (isWhole && typeof retained?.retain === 'number' && inserted?.insert === '\n') {
      this.send({ type: 'lineBreak', index: retained.retain });
    }
  }

  /** Tells whether all of the change had room. Finding the change can be slow, and is seldom needed. */
  private settle(findChange: () => Delta): boolean {
    const tidied = tidy(this.contents);
    const isWhole = contentsToText(tidied, false).length - 1 <= this.limit;
    const mending = this.quill.getContents().diff(toDelta(tidied));
    const added = isWhole ? [] : addedRanges(findChange().compose(mending));
    this.apply(mending);
    if (!isWhole) {
      const fitted = toDelta(fitToLimit(tidied, added, this.limit));
      this.apply(toDelta(tidied).diff(fitted, this.caret.range?.index));
      this.send({ type: 'overflow' });
    }
    const text = contentsToText(this.contents, false);
    this.send({ type: 'change', text: text === '\n' ? '' : text });
    return isWhole;
  }

  private apply(change: Delta): void {
    if (change.ops.length) this.caret.follow(this.quill.updateContents(change, 'silent'));
  }
}
