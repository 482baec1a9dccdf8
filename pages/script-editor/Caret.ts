import Embed from 'quill/blots/embed';
import type Quill from 'quill/core';
import type { Delta } from 'quill/core';
import type { Range } from '@/screens/dubbing/script/contents';

const SCROLL_MARGIN = 20;
const HIGHLIGHT = 'kept-selection';

/**
 * Keeps and draws the selection while the editor isn't focused. Setting the browser's own selection
 * would focus the editor and open the keyboard.
 */
export class Caret {
  private kept: Range | undefined;
  private isHidden = false;
  /** Number of characters after the caret, while composing text directly beside a mark. */
  private composedBefore: number | undefined;
  /** Number of characters after the text that is being composed. */
  private behindComposed = 1;
  private readonly element = document.createElement('div');

  constructor(private readonly quill: Quill) {
    this.element.className = 'custom-cursor';
    this.element.hidden = true;
    quill.container.append(this.element);
    quill.on('editor-change', (name, range) => {
      if (name !== 'selection-change' || !range || !quill.hasFocus()) return;
      this.kept = { ...(range as Range) };
      this.scrollIntoView();
    });
    document.addEventListener('selectionchange', () => this.leaveMark());
    // On a busy phone, a key can arrive before the event above.
    document.addEventListener('keydown', () => this.leaveMark(), true);
    quill.root.addEventListener('focus', () => this.draw());
    quill.root.addEventListener('blur', () => {
      this.isHidden = false;
      // Otherwise the next change would focus the editor again, because of the browser's selection.
      quill.root.blur();
      getSelection()?.removeAllRanges();
      this.draw();
    });
    quill.root.addEventListener('compositionstart', () => {
      const { range } = this;
      if (range) this.behindComposed = quill.getLength() - range.index - range.length;
      // `getText` returns nothing for marks.
      const isBesideMark = range && quill.getText(Math.max(0, range.index - 1), 2).length < 2;
      this.composedBefore = isBesideMark ? quill.getLength() - range.index : undefined;
    });
    // A cancelled composition changes nothing, so `restoreAfterComposing` isn't called.
    quill.root.addEventListener('compositionend', ({ data }) => {
      if (!data) this.composedBefore = undefined;
      // Without the focus, the caret would stay in front of the composed text.
      setTimeout(() => {
        if (!quill.hasFocus()) this.moveTo(quill.getLength() - this.behindComposed);
      });
    });
    quill.root.addEventListener('scroll', () => this.draw());
    addEventListener('resize', () => {
      this.scrollIntoView();
      this.draw();
    });
  }

  /** Never behind the final line break, where inserted text would start a paragraph. */
  clamp({ index, length }: Range): Range {
    const last = this.quill.getLength() - 1;
    const start = Math.max(0, Math.min(index, last));
    return { index: start, length: Math.min(length, last - start) };
  }

  get range(): Range | undefined {
    const range = (this.quill.hasFocus() && this.quill.getSelection()) || this.kept;
    return range && this.clamp(range);
  }

  moveTo(index: number, length = 0): void {
    this.kept = this.clamp({ index, length });
    if (this.quill.hasFocus()) this.quill.setSelection(this.kept.index, this.kept.length, 'silent');
    this.scrollIntoView();
    this.draw();
  }

  /** Typed text is lost if the selection starts inside of a mark, where a tap or a drag may end. */
  private leaveMark(): void {
    const selection = getSelection()!;
    if (!selection.rangeCount) return;
    const { startContainer, startOffset, collapsed } = selection.getRangeAt(0);
    const mark = this.quill.scroll.find(startContainer, true);
    if (!(mark instanceof Embed) || startContainer === mark.leftGuard) return;
    if (startContainer === mark.rightGuard && startOffset) return;
    const index = this.quill.getIndex(mark);
    if (collapsed) this.moveTo(index + 1);
    else if (mark.domNode.contains(selection.anchorNode)) this.moveTo(index, 1);
    // Keeps the direction, because the user may go on dragging to the left.
    else selection.extend(mark.rightGuard, 1);
  }

  /** Quill moves composed text out of the mark and leaves the caret in front of it. */
  restoreAfterComposing(): void {
    if (this.composedBefore === undefined || this.quill.composition.isComposing) return;
    this.moveTo(this.quill.getLength() - this.composedBefore);
    this.composedBefore = undefined;
  }

  /** Moves the selection along with its words when the text before them changes. */
  follow(change: Delta): void {
    if (!this.kept || this.quill.hasFocus()) return;
    const index = change.transformPosition(this.kept.index, true);
    const end = change.transformPosition(this.kept.index + this.kept.length, true);
    this.kept = { index, length: end - index };
    this.draw();
  }

  /** Applies until the editor loses focus the next time. */
  setHidden(isHidden: boolean): void {
    this.isHidden = isHidden;
    this.draw();
  }

  private draw(): void {
    const range = this.quill.hasFocus() || this.isHidden ? undefined : this.range;
    const bounds = range?.length === 0 && this.quill.getBounds(range.index);
    this.element.hidden = !bounds;
    if (bounds) {
      const { left, top, height } = bounds;
      this.element.style.cssText = `left: ${left}px; top: ${top}px; height: ${height || 20}px`;
    }
    // Older web views don't support highlights.
    CSS.highlights?.delete(HIGHLIGHT);
    if (range?.length) CSS.highlights?.set(HIGHLIGHT, new Highlight(this.toDomRange(range)));
  }

  private toDomRange({ index, length }: Range): AbstractRange {
    const [start, startOffset, end, endOffset] = this.quill.selection.rangeToNative({
      index,
      length,
    });
    const range = document.createRange();
    if (start && end) {
      range.setStart(start, startOffset);
      range.setEnd(end, endOffset);
    }
    return range;
  }

  private scrollIntoView(): void {
    const { root } = this.quill;
    const range = this.kept && this.clamp(this.kept);
    const end = range && this.quill.getBounds(range.index + range.length);
    if (!end) return;
    const overshoot = end.bottom - root.clientHeight;
    if (overshoot > 0) root.scrollTop += overshoot + SCROLL_MARGIN;
    else if (end.top < 0) root.scrollTop += end.top - SCROLL_MARGIN;
  }
}
