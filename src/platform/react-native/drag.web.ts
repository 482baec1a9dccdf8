interface Drag {
  /** Called for each move until the button is let go. */
  move(event: MouseEvent): void;
  /** Tells whether anything was moved; then the click that follows must not press what lies below. */
  end(): boolean;
}

export const swallow = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

/** The click that a browser makes of the release under way presses nothing. */
export function swallowNextClick(): void {
  window.addEventListener('click', swallow, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', swallow, true));
}

/** Follows the mouse, wherever it goes, from the moment a button was pressed. */
export function followMouse({ move, end }: Drag): void {
  const over = new AbortController();
  window.addEventListener('mousemove', move, { signal: over.signal });
  window.addEventListener(
    'mouseup',
    () => {
      over.abort();
      if (end()) swallowNextClick();
    },
    { signal: over.signal },
  );
}

/** Whether something between the two drags by itself, e.g. a slider. */
export function isDragged(target: EventTarget | null, within: Element): boolean {
  for (let at = target as Element | null; at && at !== within; at = at.parentElement) {
    if (at.matches('input, textarea') || getComputedStyle(at).touchAction === 'none') return true;
  }
  return false;
}
