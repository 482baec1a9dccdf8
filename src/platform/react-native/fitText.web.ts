/** Reduces the font size until the text fits into its box, but not below the fraction `least`. */
export function fitText(box: HTMLElement, least: number): void {
  box.style.fontSize = '';
  const isOver = () => box.scrollWidth > box.clientWidth || box.scrollHeight > box.clientHeight + 1;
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
}
