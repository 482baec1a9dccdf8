// Measures how long a typed character takes to appear in a script of 10,000 characters with 300
// marks.
import { ensurePages } from '../../scripts/pages.mjs';
import { RECEIVER } from '../../src/screens/dubbing/editor/protocol.ts';
import { textToContents } from '../../src/screens/dubbing/script/read.ts';
import { closeBrowser, openPage } from '../support/browser.ts';

const KEYS = 40;
const marks = ['[b=t]200ms[b]', '[j=t]快#1.5[j]', '行[p=d]hang2[p]'];
const text = Array.from({ length: 300 }, (_, index) => {
  const words = marks[index % 3]!.padStart(index < 60 ? 33 : 32, '今天天气不错，');
  return index % 10 === 9 ? `${words}\n` : words;
}).join('');

await ensurePages();
const { default: script } = await import('../../src/platform/pages/script-editor.ts');
const page = await openPage();
await page.setContent(
  `<body><script>ReactNativeWebView = { postMessage() {} }</script><script>${script}</script>`,
);
const send = (command: string, ...args: unknown[]) =>
  page.evaluate(`${RECEIVER}(${JSON.stringify({ id: 0, command, args })})`);
await send('configure', { limit: 10_000 });
await send('setContents', textToContents(text.padEnd(10_000 - KEYS, '好')));
await send('setRange', 3000, 0);
await send('focus');

const times: number[] = [];
for (let key = 0; key < KEYS; key++) {
  // From the key event to the end of the frame that shows the character, including the message to
  // the app.
  await page.evaluate(`window.shown = new Promise((resolve) => addEventListener('keydown', (event) =>
    requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - event.timeStamp))),
    { once: true, capture: true })); 0`);
  await page.keyboard.press('a');
  times.push(await page.evaluate<number>('window.shown'));
}
await closeBrowser();

times.sort((a, b) => a - b);
const [median, longest] = [times[KEYS / 2]!, times.at(-1)!].map((ms) => ms.toFixed(0));
console.log(`a typed character shows after ${median} ms, at worst ${longest} ms (wanted: 50)`);
