import type { TextLayoutLine } from 'react-native';

/** Returns the lines into which the browser has wrapped a text, with their positions in the box. */
export function textLines(box: HTMLElement, most = Number.POSITIVE_INFINITY): TextLayoutLine[] {
  const origin = box.getBoundingClientRect();
  const lines: TextLayoutLine[] = [];
  const walker = document.createTreeWalker(box, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    let at = 0;
    for (const sign of node.nodeValue ?? '') {
      range.setStart(node, at);
      at += sign.length;
      range.setEnd(node, at);
      const place = range.getBoundingClientRect();
      const [x, y] = [place.left - origin.left, place.top - origin.top];
      const line = lines.at(-1);
      // A character that starts below the middle of the line belongs to the next one.
      if (!line || y > line.y + line.height / 2) {
        if (lines.length === most) return lines;
        lines.push(newLine(sign, x, y, place));
      } else {
        line.text += sign;
        line.width = Math.max(line.width, x + place.width - line.x);
      }
    }
  }
  return lines;
}

const newLine = (text: string, x: number, y: number, { width, height }: DOMRect) => ({
  text,
  x,
  y,
  width,
  height,
  ascender: height * 0.8,
  descender: height * 0.2,
  capHeight: height * 0.7,
  xHeight: height * 0.5,
});
