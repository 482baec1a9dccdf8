import { Delta } from 'quill/core';
import { embedKindOf, lengthOf, type ScriptContents } from '@/screens/dubbing/script/contents';

/**
 * Returns the changes that must follow `change`. A label stays directly behind its character or
 * span, so text inserted between them is moved behind it. A label is never assigned to another
 * character.
 */
export function keepLabels({ ops }: ScriptContents, change: Delta): Delta {
  const mending = new Delta();
  let mended = 0;
  let position = 0;
  ops.forEach((op, index) => {
    const label = position;
    position += lengthOf(op);
    if (!embedKindOf(op)?.endsWith('-label')) return;
    const now = change.transformPosition(label);
    const isDeleted = change.transformPosition(position, true) === now;
    const ownerStart = change.transformPosition(label - lengthOf(ops[index - 1]!));
    const ownerEnd = change.transformPosition(label, true);
    const hasOwner = ownerStart < ownerEnd;
    if (isDeleted || (hasOwner && now === ownerEnd)) return;
    mending.retain(ownerEnd - mended);
    if (hasOwner) mending.insert(op.insert as Record<string, unknown>);
    mending.retain(now - ownerEnd).delete(1);
    mended = now + 1;
  });
  return mending;
}
