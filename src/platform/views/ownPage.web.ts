import { drawElement } from './drawElement.web';
import { keyboardReporter } from './pageKeyboard.web';

/** What a page of the app's own can be told: scripts to run, and to draw itself. */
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

/** The page with a way to talk with the app, before any of its own scripts. */
export function withListener(html: string): string {
  const script = `<script>${listener}</script>`;
  const head = /<head[^>]*>|<html[^>]*>|<!doctype[^>]*>/i;
  const [before] = head.exec(html) ?? [];
  return before ? html.replace(before, () => before + script) : script + html;
}
