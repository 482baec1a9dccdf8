import { drawElement } from './drawElement.web';
import { keyboardReporter } from './pageKeyboard.web';

/** Script for the app's own pages in frames, which runs commands and draws the page on request. */
const listener = `
window.ReactNativeWebView = { postMessage: (text) => parent.postMessage({ text: String(text) }, '*') };
addEventListener('message', async ({ source, data, ports }) => {
  if (source !== parent) return;
  if (data.run) (0, eval)(data.run);
  if (data.draw) {
    const draw = ${drawElement.toString()};
    ports[0].postMessage((await draw(document.documentElement, data.draw)).toDataURL());
  }
});
${keyboardReporter}
addEventListener('load', () => parent.postMessage({ title: document.title }, '*'));
`.replace(/<\/script/gi, '<\\/script');

/** Inserts that script before all others of the page. */
export function withListener(html: string): string {
  const script = `<script>${listener}</script>`;
  const head = /<head[^>]*>|<html[^>]*>|<!doctype[^>]*>/i;
  const [before] = head.exec(html) ?? [];
  return before ? html.replace(before, () => before + script) : script + html;
}
