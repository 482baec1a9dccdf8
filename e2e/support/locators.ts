import type { Page } from 'playwright-core';

/**
 * Finds what the user sees by its whole name. Of several it is the last: the one on the dialog or sheet
 * on top. Takes a function, since a journey opens its page only in `beforeAll`.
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
