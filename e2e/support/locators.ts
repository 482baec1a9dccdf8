import type { Page } from 'playwright-core';

/**
 * Finds visible elements by their full name. If there are several, returns the last one, which is
 * on the topmost dialog or sheet. Takes a function, because a journey opens its page only in
 * `beforeAll`.
 */
export function locators(page: () => Page) {
  const buttons = (name: string | RegExp) =>
    page().getByRole('button', { name, exact: true }).filter({ visible: true });
  return {
    buttons,
    button: (name: string | RegExp) => buttons(name).last(),
    tab: (name: string) => page().getByRole('tab', { name, exact: true }),
    text: (words: string | RegExp) =>
      page().getByText(words, { exact: true }).filter({ visible: true }).last(),
  };
}
