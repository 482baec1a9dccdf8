import type Quill from 'quill/core';
import { Parchment, type Range } from 'quill/core';

/** Whether the selection was made from its end towards its start. */
function isBackward({ anchorNode, anchorOffset, focusNode, focusOffset }: Selection): boolean {
  if (!anchorNode || !focusNode) return false;
  if (anchorNode === focusNode) return focusOffset < anchorOffset;
  const order = anchorNode.compareDocumentPosition(focusNode);
  return !!(order & Node.DOCUMENT_POSITION_PRECEDING);
}

/**
 * Extends the selection over a mark or an empty line. Quill's own handler always continues at the
 * selection's end, so that selecting to the left would turn round there.
 */
const extendOver = (key: 'ArrowLeft' | 'ArrowRight') => ({
  key,
  shiftKey: true,
  altKey: null,
  handler(this: { quill: Quill }, { index, length }: Range): boolean {
    const { quill } = this;
    const selection = getSelection()!;
    const [anchor, focus] = isBackward(selection)
      ? [index + length, index]
      : [index, index + length];
    const isLeft = key === 'ArrowLeft';
    const [leaf] = quill.getLeaf(isLeft ? focus : focus + 1);
    if (!(leaf instanceof Parchment.EmbedBlot)) return true;
    const next = Math.max(0, focus + (isLeft ? -1 : 1));
    quill.setSelection(Math.min(anchor, next), Math.abs(next - anchor), 'user');
    if (next < anchor) {
      const { anchorNode, anchorOffset, focusNode, focusOffset } = selection;
      selection.setBaseAndExtent(focusNode!, focusOffset, anchorNode!, anchorOffset);
    }
    return false;
  },
});

export const selectionKeys = {
  'embed left shift': extendOver('ArrowLeft'),
  'embed right shift': extendOver('ArrowRight'),
};
