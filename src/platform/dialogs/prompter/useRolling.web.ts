import { type PointerEvent, useLayoutEffect, useRef, useState, type WheelEvent } from 'react';

const within = (share: number) => Math.min(1, Math.max(0, share));

/**
 * Rolls a text up past the reader's line. The browser's compositor moves it, so it stays even
 * whatever the app's script is doing; its place is a share of its height, so it keeps its line when
 * the letters change their size.
 */
export function useRolling(content: string, charsPerMinute: number) {
  const text = useRef<HTMLDivElement>(null);
  const animation = useRef<Animation>(null);
  const draggedAt = useRef<number>(null);
  const [isRolling, setRolling] = useState(true);
  // At rate 1 the animation reads a character a second.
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
    // Playing from the very end would begin anew.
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
