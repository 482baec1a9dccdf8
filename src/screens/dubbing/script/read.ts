/*
 * Parses the tagged text into the ops of a script. textToContents walks the marks that findTags
 * returns, in text order, and copies the words between them as plain inserts. findTags matches
 * brackets with one regular expression and hands each match to the reader stored under its key,
 * such as "b=t". A reader that returns undefined rejects the content, and those brackets then stay
 * in the text.
 */
import {
  correctedOps,
  type DubbingSoundEffect,
  embedOp,
  isCorrectLabel,
  isText,
  type NumberMode,
  type Op,
  type ScriptContents,
  spanOps,
} from './contents';
import { numberTags, RHOTICITY_TAG, tuningTags } from './write';

/** A mark in the tagged text; `end` is exclusive. */
export interface Tag {
  start: number;
  end: number;
  ops: Op[];
}

/** Returns undefined if the content is invalid for the tag. */
type TagReader = (content: string, endsLine: boolean) => Op[] | undefined;

/**
 * Stricter than Number alone, which would turn '' into 0. A tuning mark without "#" has an empty
 * field and is rejected because of this.
 */
const readNumber = (text: string): number | undefined =>
  /^-?\d+(\.\d+)?$/.test(text) ? Number(text) : undefined;

/**
 * Goes by the order of the fields; the names before "=" are not compared. A title can be empty but
 * cannot contain "#", which ends the field.
 */
function readEffect(fields: string): DubbingSoundEffect | undefined {
  const match = /^\w*=(\d+)#\w*=([^#]*)#\w*=(\d+)#\w*=(\d+)(?:ms)?#\w*=(\d+)(?:ms)?$/.exec(fields);
  if (!match) return;
  // The title becomes NaN in this conversion, so it is skipped here and taken from the match
  // instead.
  const [id, , volume, startMs, endMs] = match.slice(1).map(Number);
  return { id: id!, title: match[2]!, volume: volume!, startMs: startMs!, endMs: endMs! };
}

/**
 * Drops the separator itself. If it was not found (-1), the whole content is the first part and
 * the second is empty.
 */
const cutAt = (content: string, at: number): [string, string] =>
  at < 0 ? [content, ''] : [content.slice(0, at), content.slice(at + 1)];

const readAlias: TagReader = (content) => {
  const [text, value] = cutAt(content, content.indexOf('#'));
  return text ? spanOps(text, { type: 'alias', value }) : undefined;
};

const readTuning =
  (type: keyof typeof tuningTags): TagReader =>
  (content) => {
    // Uses the last "#", because the text itself can contain hashtags.
    const [text, field] = cutAt(content, content.lastIndexOf('#'));
    const value = readNumber(field);
    return text && value !== undefined ? spanOps(text, { type, value }) : undefined;
  };

const readDigits =
  (value: NumberMode): TagReader =>
  (text) =>
    text ? spanOps(text, { type: 'number', value }) : undefined;

const readers: Record<string, TagReader | undefined> = {
  'b=a': readAlias,
  'b=w': readAlias,
  'b=t': (content, endsLine) => {
    // With a "#" this tag holds an alias: "[b=t]c#d[b]" reads c as d, whereas "[b=t]500ms[b]" is a
    // pause of 500.
    if (content.includes('#')) return readAlias(content, endsLine);
    const ms = readNumber(content.replace(/ms$/, ''));
    return ms === undefined ? undefined : [embedOp(endsLine ? 'pause-paragraph' : 'pause', ms)];
  },
  'b=y': (content) => {
    const [text, fields] = cutAt(content, content.indexOf('#'));
    const value = readEffect(fields);
    return text && value ? spanOps(text, { type: 'effect-alias', value }) : undefined;
  },
  's=e': (content) => {
    const effect = readEffect(content);
    return effect && [embedOp('effect', effect)];
  },
  'p=d': (reading) => (reading ? [embedOp('correct-label', reading)] : undefined),
  [`j=${tuningTags.intonation}`]: readTuning('intonation'),
  [`j=${tuningTags.speed}`]: readTuning('speed'),
  [`j=${tuningTags.volume}`]: readTuning('volume'),
  [`r=${numberTags.sequence}`]: readDigits('sequence'),
  [`r=${numberTags.tel}`]: readDigits('tel'),
  [`r=${numberTags.number}`]: readDigits('number'),
};

/** Finds all valid marks. Other brackets are treated as normal text. */
export function findTags(text: string): Tag[] {
  // Does not match another opening tag inside, so that one typed by the user cannot use the end of
  // the next mark.
  const pattern = /\[=er\]|\[(([bjprs])=\w)\]((?:(?!\[[bjprs]=\w\])[\s\S])*?)\[\/?\2\]/g;
  const tags: Tag[] = [];
  for (let match = pattern.exec(text); match; match = pattern.exec(text)) {
    const [whole, key = '', , content = ''] = match;
    const end = match.index + whole.length;
    // A pronunciation must follow a character, not a line break or another mark.
    const hasCharacter = match.index > (tags.at(-1)?.end ?? 0) && text[match.index - 1] !== '\n';
    const ops =
      whole === RHOTICITY_TAG
        ? [embedOp('rhoticity', 'er')]
        : readers[key]?.(content, text[end] === '\n');
    // After a rejected match the search resumes one character further, not at its end, because a
    // valid mark can lie inside: "[j=t]一[=er][j]" is rejected, but its [=er] is still found.
    if (ops && (hasCharacter || !isCorrectLabel(ops[0])))
      tags.push({ start: match.index, end, ops });
    else pattern.lastIndex = match.index + 1;
  }
  return tags;
}

export function textToContents(text: string): ScriptContents {
  const ops: Op[] = [];
  let position = 0;
  for (const tag of findTags(text)) {
    const before = text.slice(position, tag.start);
    const plain = isCorrectLabel(tag.ops[0]) ? correctedOps(before) : [{ insert: before }];
    ops.push(...plain, ...tag.ops);
    position = tag.end;
  }
  ops.push({ insert: text.slice(position) });
  // Adjacent marks, or one at the very start or end, leave empty inserts, which are removed here.
  return { ops: ops.filter((op) => !isText(op) || op.insert !== '') };
}
