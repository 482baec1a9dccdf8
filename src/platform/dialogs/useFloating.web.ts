/*
 * Turns drags on a handle into a position for the caller's style, clamped at each move to the
 * browser window.
 */
import { type PointerEvent, useRef, useState } from 'react';

/**
 * 0 is applied last, so an element larger than the screen stays at the left or top edge.
 */
const within = (value: number, max: number) => Math.max(0, Math.min(max, value));

/** Position of a floating element that can be dragged by a handle, but not off the screen. */
export function useFloating(
  size: { width: number; height: number },
  initial: { left: number; top: number },
) {
  const [place, setPlace] = useState(initial);
  const grip = useRef({ x: 0, y: 0 });
  const handle = {
    style: { touchAction: 'none', cursor: 'move' },
    onPointerDown({ currentTarget, pointerId, clientX, clientY }: PointerEvent) {
      currentTarget.setPointerCapture(pointerId);
      // Pressing at x 100 with left 16 stores 84; moving to 110 then gives left 26.
      grip.current = { x: clientX - place.left, y: clientY - place.top };
    },
    onPointerMove({ currentTarget, pointerId, clientX, clientY }: PointerEvent) {
      // Ignores a mouse that merely hovers over the handle.
      if (!currentTarget.hasPointerCapture(pointerId)) return;
      setPlace({
        left: within(clientX - grip.current.x, innerWidth - size.width),
        top: within(clientY - grip.current.y, innerHeight - size.height),
      });
    },
  };
  return { place, handle };
}
