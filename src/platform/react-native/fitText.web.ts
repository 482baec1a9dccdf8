/** Makes a text smaller until it fits into its box, but not below `least` of its size. */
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
  // Widths are told in whole pixels; the fraction left over would still end the text in dots.
  box.style.fontSize = `${low - 0.5}px`;
}
