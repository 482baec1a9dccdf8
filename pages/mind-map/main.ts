/*
 * Draws a mind map that fills the page, and offers `sendMarkdown` on `window`, which replaces the
 * map's data with the tree that `outlineOf` builds from the text.
 */
import { Markmap } from 'markmap-view';
import { outlineOf } from './outline';

const svg = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
svg.style.cssText = 'display:block;width:100vw;height:99vh';
document.body.style.cssText = 'margin:0;overflow:hidden;background:#fff';
document.body.append(svg);

// Without animation, so that a screenshot always shows the whole map.
const map = Markmap.create(svg, {
  autoFit: true,
  duration: 0,
  maxWidth: 200,
  spacingHorizontal: 32,
  spacingVertical: 14,
});

Object.assign(window, {
  sendMarkdown: ({ text }: { text: string }) => map.setData(outlineOf(text)),
});
