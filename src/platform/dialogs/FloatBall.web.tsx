/*
 * Shows a round button that can be tapped, held or dragged, and that slides halfway off the screen
 * when at rest. A pointer press begins as a possible tap; moving far enough turns it into a drag,
 * which the shared floating hook carries out. Taps and long presses go to the phone's module,
 * which also holds the settings for docking. Holding the ball or a running download keeps it from
 * docking by timer.
 */
import { type PointerEvent, useEffect, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { module } from '../module.web';
import { ink } from './look.web';
import { useFloating } from './useFloating.web';

const SIZE = 52;
const REST_MS = 3000;
const LONG_PRESS_MS = 600;
/** Points that a finger may move during a tap. */
const SLOP = 6;

const phone = module('RNQuickFloat');

/** The float ball. A tap makes the phone download the copied link. */
export function FloatBall() {
  const { place, handle } = useFloating(
    { width: SIZE, height: SIZE },
    { left: innerWidth - SIZE - 8, top: innerHeight * 0.66 },
  );
  const [running, setRunning] = useState(0);
  const [isHeld, setHeld] = useState(false);
  const [isDocked, setDocked] = useState(false);
  // The start point and long-press timer of a press that may still be a tap; undefined once it has
  // ended or become a drag. A ref lets the next pointer event see the change without a render.
  const press = useRef<{ x: number; y: number; timer: number }>(undefined);

  // Docks the ball if the setting is on, and undocks it if the setting is off or the module is
  // missing.
  const dockIf = async (setting: 'autoDock' | 'doneAutoDock') =>
    setDocked(!!(await phone?.getBehaviorConfig())?.[setting]);
  // Asks again every three seconds until the ball docks, so a setting that is switched on later
  // still takes effect. A press or a download stops the timer, and the full wait starts over
  // afterwards.
  useEffect(() => {
    if (isHeld || running || isDocked) return;
    const timer = setInterval(() => dockIf('autoDock').catch(() => {}), REST_MS);
    return () => clearInterval(timer);
  }, [isHeld, running, isDocked]);

  const tap = async () => {
    // A counter, because taps can overlap: when the first of two downloads ends, 1 is left and the
    // spinner stays.
    setRunning((count) => count + 1);
    // A failure is swallowed so that the count still goes down.
    await phone?.tap().catch(() => {});
    setRunning((count) => count - 1);
    await dockIf('doneAutoDock').catch(() => {});
  };
  const endPress = () => {
    clearTimeout(press.current?.timer);
    press.current = undefined;
  };
  const onPointerDown = (event: PointerEvent) => {
    handle.onPointerDown(event);
    const timer = window.setTimeout(() => phone?.longPress(), LONG_PRESS_MS);
    press.current = { x: event.clientX, y: event.clientY, timer };
    setHeld(true);
    setDocked(false);
  };
  const onPointerMove = (event: PointerEvent) => {
    // Once the press is cleared, the infinite defaults make the distance infinite, so later moves
    // of a drag reach the handle even near the start point. A move by 3 and 4 is 5 points and is
    // ignored; 4 and 5 give about 6.4 and start the drag.
    const { x = Infinity, y = Infinity } = press.current ?? {};
    if (Math.hypot(event.clientX - x, event.clientY - y) < SLOP) return;
    endPress();
    handle.onPointerMove(event);
  };
  const release = (isTap: boolean) => {
    if (isTap) void tap();
    endPress();
    setHeld(false);
  };

  const isAtEdge = isDocked && !running;
  // The side nearer to the ball's centre. On a screen 400 wide, a ball at 30 has its centre at 56
  // and docks at -26; one on the right half docks at 374.
  const edge = place.left + SIZE / 2 < innerWidth / 2 ? 0 : innerWidth;
  return (
    <button
      type="button"
      aria-label="悬浮球"
      onPointerDown={onPointerDown}
      onPointerMove={onPointerMove}
      onPointerUp={() => release(!!press.current)}
      onPointerCancel={() => release(false)}
      // Keyboard clicks have no pointer event.
      onClick={({ detail }) => detail === 0 && tap()}
      style={{
        ...ball,
        ...handle.style,
        ...place,
        ...(isAtEdge && { left: edge - SIZE / 2, opacity: 0.6 }),
        transition: isHeld ? 'none' : 'left 0.25s, opacity 0.25s',
      }}
    >
      {running ? (
        <ActivityIndicator color={ink.white} />
      ) : (
        <svg aria-hidden="true" width="26" height="26" viewBox="0 0 26 26" style={arrow}>
          <path d="M13 3v13M7 11l6 6 6-6M5 22h16" />
        </svg>
      )}
    </button>
  );
}

const ball = {
  position: 'fixed',
  display: 'grid',
  placeItems: 'center',
  width: SIZE,
  height: SIZE,
  padding: 0,
  border: `2px solid ${ink.white}`,
  borderRadius: '50%',
  background: 'linear-gradient(135deg, #76ADFF, #2388FF)',
  boxShadow: '0 3px 12px rgba(20,70,160,0.4)',
  pointerEvents: 'auto',
} as const;

const arrow = {
  fill: 'none',
  stroke: ink.white,
  strokeWidth: 2.6,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;
