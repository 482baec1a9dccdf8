/** Escapes text for HTML and SVG. */
export const escapeText = (text: string) =>
  text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
