/** The font size that React has set, and the reduced one that replaces it. */
const fitted = new WeakMap<HTMLElement, { own: string; reduced: string }>();

/** One for all texts, because the browser updates every range at each change of the page. */
let range: Range | undefined;

/** Reduces the font size until the text fits into its box, but not below the fraction `least`. */
export function fitText(box: HTMLElement, least: number): void {
  const before = fitted.get(box);
  const isReduced = before && box.style.fontSize === before.reduced;
  const own = isReduced ? before.own : box.style.fontSize;
  box.style.fontSize = own;
  box.style.overflow = '';
  range ??= document.createRange();
  const text = range;
  text.selectNodeContents(box);
  // `scrollWidth` is rounded, so a text that is wider by half a point would get an ellipsis.
  const isOver = () =>
    box.scrollWidth > box.clientWidth ||
    text.getBoundingClientRect().width > box.getBoundingClientRect().width ||
    box.scrollHeight > box.clientHeight + 1;
  if (!isOver()) return;
  let high = Number.parseFloat(getComputedStyle(box).fontSize);
  let low = high * least;
  while (high - low > 0.25) {
    const middle = (low + high) / 2;
    box.style.fontSize = `${middle}px`;
    if (isOver()) high = middle;
    else low = middle;
  }
  // Browsers round widths to whole pixels, and the remainder could still truncate the text.
  box.style.fontSize = `${low - 0.5}px`;
  box.style.overflow = 'clip';
  fitted.set(box, { own, reduced: box.style.fontSize });
}
