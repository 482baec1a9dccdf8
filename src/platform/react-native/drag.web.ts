interface Drag {
  /** Called on each mouse move until the button is released. */
  move(event: MouseEvent): void;
  /** Returns whether anything was dragged; if so, the following click is suppressed. */
  end(): boolean;
}

export const cancelEvent = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

/** Suppresses the click event that the browser emits for the current release. */
export function suppressNextClick(): void {
  window.addEventListener('click', cancelEvent, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', cancelEvent, true));
}

/** Calls `move` and `end` for the pressed mouse, even outside of the element. */
export function followMouse({ move, end }: Drag): void {
  const over = new AbortController();
  window.addEventListener('mousemove', move, { signal: over.signal });
  window.addEventListener(
    'mouseup',
    () => {
      over.abort();
      if (end()) suppressNextClick();
    },
    { signal: over.signal },
  );
}

/** Whether an element between the two handles drags itself, such as a slider. */
export function isDragged(target: EventTarget | null, within: Element): boolean {
  for (let at = target as Element | null; at && at !== within; at = at.parentElement) {
    if (at.matches('input, textarea')) return true;
    if (['none', 'pan-y'].includes(getComputedStyle(at).touchAction)) return true;
  }
  return false;
}
