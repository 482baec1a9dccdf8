import { type PointerEvent, useLayoutEffect, useRef, useState, type WheelEvent } from 'react';

const within = (share: number) => Math.min(1, Math.max(0, share));

/**
 * Scrolls a text past the reading line. Uses a browser animation, which stays smooth while scripts
 * run. The position is relative to the text's height, so changing the font size keeps it.
 */
export function useRolling(content: string, charsPerMinute: number) {
  const text = useRef<HTMLDivElement>(null);
  const animation = useRef<Animation>(null);
  const draggedAt = useRef<number>(null);
  const [isRolling, setRolling] = useState(true);
  // At playback rate 1, the animation scrolls one character per second.
  const duration = Math.max(1, content.length) * 1000;

  useLayoutEffect(() => {
    const frames = { transform: ['translateY(0)', 'translateY(-100%)'] };
    const made = text.current!.animate(frames, { duration, fill: 'both' });
    made.onfinish = () => setRolling(false);
    animation.current = made;
    setRolling(true);
    return () => made.cancel();
  }, [content]);

  useLayoutEffect(() => {
    animation.current!.playbackRate = charsPerMinute / 60;
    if (isRolling) animation.current!.play();
    else animation.current!.pause();
  }, [content, charsPerMinute, isRolling]);

  function moveBy(pixels: number): void {
    const share = Number(animation.current!.currentTime) / duration;
    animation.current!.currentTime = within(share + pixels / text.current!.offsetHeight) * duration;
  }

  function release(): void {
    draggedAt.current = null;
    // `play()` at the very end would start again.
    if (Number(animation.current!.currentTime) >= duration) setRolling(false);
    else if (isRolling) animation.current!.play();
  }

  return {
    text,
    isRolling,
    toggle: () => setRolling(!isRolling),
    restart() {
      animation.current!.currentTime = 0;
      setRolling(true);
    },
    gestures: {
      onWheel: ({ deltaY }: WheelEvent) => moveBy(deltaY),
      onPointerDown({ currentTarget, pointerId, clientY }: PointerEvent) {
        currentTarget.setPointerCapture(pointerId);
        draggedAt.current = clientY;
        animation.current!.pause();
      },
      onPointerMove({ clientY }: PointerEvent) {
        if (draggedAt.current === null) return;
        moveBy(draggedAt.current - clientY);
        draggedAt.current = clientY;
      },
      onPointerUp: release,
      onPointerCancel: release,
    },
  };
}
