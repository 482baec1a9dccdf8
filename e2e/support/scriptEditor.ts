import type { Page } from 'playwright-core';

/** Operates the visible script editor like a user. */
export function scriptEditorOf(page: Page) {
  const root = page.locator('iframe:visible').last().contentFrame().locator('.ql-editor');
  return {
    root,
    /** Types Chinese with an input method: composes the letters, then replaces them by the text. */
    async compose(letters: string, text: string) {
      const session = await page.context().newCDPSession(page);
      for (let end = 1; end <= letters.length; end++) {
        const composed = { text: letters.slice(0, end), selectionStart: end, selectionEnd: end };
        await session.send('Input.imeSetComposition', composed);
      }
      await session.send('Input.insertText', { text });
      await session.detach();
    },
    /** Selects a text, or puts the cursor after it. */
    async select(words: string, { isCursor = false } = {}) {
      await root.click({ position: { x: 4, y: 4 } });
      await root.evaluate(
        async (element, [wanted, collapses]) => {
          const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
          while (texts.nextNode() && !texts.currentNode.textContent!.includes(wanted));
          const node = texts.currentNode;
          const end = node.textContent!.indexOf(wanted) + wanted.length;
          getSelection()!.setBaseAndExtent(node, collapses ? end : end - wanted.length, node, end);
          // The editor handles selection changes with a delay.
          await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, 10)));
        },
        [words, isCursor] as const,
      );
    },
    paste: (type: string, content: string) =>
      root.evaluate(
        (element, [format, data]) => {
          const clipboardData = new DataTransfer();
          clipboardData.setData(format, data);
          const options = { clipboardData, bubbles: true, cancelable: true };
          element.dispatchEvent(new ClipboardEvent('paste', options));
        },
        [type, content] as const,
      ),
  };
}
