import { Delta } from 'quill/core';
import type { EditorEvent } from '@/screens/dubbing/editor/protocol';
import {
  isContentsPureText,
  lengthOf,
  type Range,
  type ScriptContents,
} from '@/screens/dubbing/script/contents';
import { cutSelection } from '@/screens/dubbing/script/cutSelection';
import { getAllParagraphIndex, withPlainLineBreaks } from '@/screens/dubbing/script/paragraphs';
import { textToContents } from '@/screens/dubbing/script/read';
import {
  isBetweenWords,
  marksBetween,
  outsideOfSpan,
  spanAround,
} from '@/screens/dubbing/script/spans';
import { contentsToText, writtenWords } from '@/screens/dubbing/script/write';
import type { Caret } from './Caret';
import { type ScriptDocument, toDelta } from './ScriptDocument';

const contentsLength = ({ ops }: ScriptContents) => ops.reduce((sum, op) => sum + lengthOf(op), 0);

/**
 * Attribute of the copied HTML that contains the script with its marks. It also works after a
 * reload.
 */
const SCRIPT = 'data-dubbing-script';
/** Says which ends of the script were cut out of a span. */
const CUT_ENDS = 'data-cut-ends';

interface Copied extends ScriptContents {
  /** Whether the start and the end were cut out of a span, which they join again. */
  cutEnds?: boolean[];
}

function toHtml(words: string, script: string, cutEnds: boolean[]): string {
  const element = document.createElement('div');
  element.setAttribute(SCRIPT, script);
  element.setAttribute(CUT_ENDS, cutEnds.join());
  element.style.whiteSpace = 'pre-wrap';
  element.textContent = words;
  return element.outerHTML;
}

/**
 * Reads the text with the following line break, because that determines whether a pause belongs to
 * the paragraph.
 */
function readScript(text: string, endsParagraph: boolean): ScriptContents {
  if (!endsParagraph) return textToContents(text);
  const read = textToContents(`${text}\n`);
  return cutSelection(read, { index: 0, length: contentsLength(read) - 1 }).taken;
}

/** Keeps the marks of text copied from an editor, and reads everything else as plain text. */
function readClipboard(data: DataTransfer, endsParagraph: boolean): Copied {
  // A parsed document doesn't load resources or run scripts.
  const { body } = new DOMParser().parseFromString(data.getData('text/html'), 'text/html');
  const copied = body.querySelector(`[${SCRIPT}]`);
  const script = copied?.getAttribute(SCRIPT);
  if (script) {
    const cutEnds = copied?.getAttribute(CUT_ENDS)?.split(',');
    return {
      ...readScript(script, endsParagraph),
      cutEnds: cutEnds?.map((isCut) => isCut === 'true'),
    };
  }
  for (const code of body.querySelectorAll('script, style')) code.remove();
  const text = data.getData('text/plain') || body.textContent || '';
  return { ops: text ? [{ insert: withPlainLineBreaks(text) }] : [] };
}

export function handleClipboard(
  caret: Caret,
  script: ScriptDocument,
  send: (event: EditorEvent) => void,
): void {
  /** Replaces a selection with the given contents. */
  function replace(range: Range, { cutEnds = [], ...inserted }: Copied): void {
    const { contents } = script;
    const removal = new Delta();
    let kept = 0;
    for (const { index, length } of cutSelection(contents, range).removed) {
      removal.retain(index - kept).delete(length);
      kept = index + length;
    }
    const left = toDelta(contents).compose(removal) as ScriptContents;
    const hasMarks = !isContentsPureText(inserted);
    const edges = [range.index, range.index + range.length].map((at) =>
      removal.transformPosition(at),
    );
    const places = hasMarks ? edges.map((at) => outsideOfSpan(left, at)) : edges;
    // If one edge of the selection was inside a span, inserts at the other one.
    const index = places.find((at) => !spanAround(left, at)) ?? places[0]!;
    // Marks cannot be nested, so only the words go into a span.
    const words = hasMarks && spanAround(left, index) ? writtenWords(inserted) : undefined;
    if (words === '') {
      send({ type: 'refusal' });
      return;
    }
    const fitting = words ? { ops: [{ insert: words }] } : inserted;
    const insertion = new Delta().retain(index).concat(toDelta(fitting));
    const end = index + contentsLength(fitting);
    // A number whose digits are in two spans would be read as two numbers.
    const pasted = toDelta(left).compose(insertion) as ScriptContents;
    const joining = new Delta();
    let joined = 0;
    [index, end].forEach((seam, at) => {
      const marks = cutEnds[at] && marksBetween(pasted, seam);
      if (!marks) return;
      joining.retain(marks.index - joined).delete(marks.length);
      joined = marks.index + marks.length;
    });
    script.update(removal.compose(insertion).compose(joining), {
      index: joining.transformPosition(end),
      length: 0,
    });
  }

  function copy(event: ClipboardEvent): void {
    event.preventDefault();
    const { range } = caret;
    if (!range?.length || !event.clipboardData) return;
    const { taken } = cutSelection(script.contents, range);
    const words = writtenWords(taken);
    const text = contentsToText(taken, false);
    event.clipboardData.setData('text/plain', words);
    const cutEnds = [range.index, range.index + range.length].map((at) =>
      isBetweenWords(script.contents, at),
    );
    event.clipboardData.setData('text/html', toHtml(words, text, cutEnds));
    send({ type: 'copy', words, text });
    if (event.type === 'cut') replace(range, { ops: [] });
  }

  function paste(event: ClipboardEvent): void {
    event.preventDefault();
    const { range } = caret;
    if (!range || !event.clipboardData) return;
    const breaks = getAllParagraphIndex(script.contents);
    const endsParagraph = breaks.includes(range.index + range.length);
    const pasted = readClipboard(event.clipboardData, endsParagraph);
    if (pasted.ops.length) replace(range, pasted);
  }

  // Runs before Quill's own listeners, which ignore a handled event.
  document.addEventListener('copy', copy, true);
  document.addEventListener('cut', copy, true);
  document.addEventListener('paste', paste, true);
}
