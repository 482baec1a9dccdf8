import { Delta } from 'quill/core';
import type { EditorEvent } from '@/screens/dubbing/editor/protocol';
import {
  isContentsPureText,
  lengthOf,
  type Range,
  type ScriptContents,
} from '@/screens/dubbing/script/contents';
import { cutOut } from '@/screens/dubbing/script/cutOut';
import { getAllParagraphIndex, withPlainLineBreaks } from '@/screens/dubbing/script/paragraphs';
import { textToContents } from '@/screens/dubbing/script/read';
import { outsideOfSpan, spanAround } from '@/screens/dubbing/script/spans';
import { contentsToText, writtenWords } from '@/screens/dubbing/script/write';
import type { Caret } from './Caret';
import { type ScriptDocument, toDelta } from './ScriptDocument';

const contentsLength = ({ ops }: ScriptContents) => ops.reduce((sum, op) => sum + lengthOf(op), 0);

/**
 * Attribute of the copied HTML that contains the script with its marks. It also works after a
 * reload.
 */
const SCRIPT = 'data-dubbing-script';

function toHtml(words: string, script: string): string {
  const element = document.createElement('div');
  element.setAttribute(SCRIPT, script);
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
  return cutOut(read, { index: 0, length: contentsLength(read) - 1 }).taken;
}

/** Keeps the marks of text copied from an editor, and reads everything else as plain text. */
function readClipboard(data: DataTransfer, endsParagraph: boolean): ScriptContents {
  // A parsed document doesn't load resources or run scripts.
  const { body } = new DOMParser().parseFromString(data.getData('text/html'), 'text/html');
  const script = body.querySelector(`[${SCRIPT}]`)?.getAttribute(SCRIPT);
  if (script) return readScript(script, endsParagraph);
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
  function replace(range: Range, inserted: ScriptContents): void {
    const { contents } = script;
    const removal = new Delta();
    let kept = 0;
    for (const { index, length } of cutOut(contents, range).removed) {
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
    script.update(removal.compose(insertion), {
      index: index + contentsLength(fitting),
      length: 0,
    });
  }

  function copy(event: ClipboardEvent): void {
    event.preventDefault();
    const { range } = caret;
    if (!range?.length || !event.clipboardData) return;
    const { taken } = cutOut(script.contents, range);
    const words = writtenWords(taken);
    const text = contentsToText(taken, false);
    event.clipboardData.setData('text/plain', words);
    event.clipboardData.setData('text/html', toHtml(words, text));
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
