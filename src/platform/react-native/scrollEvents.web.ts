import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';
import { followMouse, isDragged } from './drag.web';
import { isEditable } from './Keyboard.web';
import { keepsKeyboard } from './keepKeyboard.web';
import { snapOffset, snapPage } from './snapping.web';

type Told =
  'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd';

/**
 * If the page has scrolled this recently, the wheel keeps scrolling it, even when a row moves under
 * the pointer.
 */
const WHEEL_LATCH_MS = 600;

const movedAt = new WeakMap<EventTarget, number>();
const noteMove = ({ target, timeStamp }: Event) => movedAt.set(target!, timeStamp);

function isPageMoving(row: Node, now: number): boolean {
  for (let page = row.parentNode; page; page = page.parentNode) {
    if (now - (movedAt.get(page) ?? -Infinity) < WHEEL_LATCH_MS) return true;
  }
  return false;
}

/**
 * Keeps the focused field visible when the scroll view shrinks, for example in a sheet above the
 * keyboard. Phones do that, browsers don't.
 */
function keepFieldVisible(box: HTMLElement, signal: AbortSignal): void {
  const focus = ({ target }: FocusEvent) => {
    if (!isEditable(target)) return;
    let height = box.clientHeight;
    const sizes = new ResizeObserver(() => {
      if (box.clientHeight < height) document.activeElement?.scrollIntoView({ block: 'nearest' });
      height = box.clientHeight;
    });
    sizes.observe(box);
    box.addEventListener('focusout', () => sizes.disconnect(), { once: true });
  };
  box.addEventListener('focusin', focus, { signal });
}

const describe = (box: HTMLElement) =>
  ({
    nativeEvent: {
      contentOffset: { x: box.scrollLeft, y: box.scrollTop },
      contentSize: { width: box.scrollWidth, height: box.scrollHeight },
      layoutMeasurement: { width: box.clientWidth, height: box.clientHeight },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      zoomScale: 1,
    },
    persist() {},
  }) as unknown as NativeSyntheticEvent<NativeScrollEvent>;

/**
 * Adds scroll events that react-native-web lacks (begin and end of a drag, end of the momentum),
 * snapping, and swiping by mouse. Returns a function that removes the listeners.
 */
export function listenToScrolling(box: HTMLElement, props: () => ScrollViewProps): () => void {
  const off = new AbortController();
  const { signal } = off;
  let held = false;
  let moved = false;
  const tell = (name: Told) => props()[name]?.(describe(box));

  const hold = () => {
    held = true;
    moved = false;
  };
  const letGo = () => {
    if (held && moved) {
      tell('onScrollEndDrag');
      tell('onMomentumScrollBegin');
    }
    held = false;
  };
  const rest = () => {
    if (held) return;
    const side = props().horizontal ? 'scrollLeft' : 'scrollTop';
    const place = snapOffset(box[side], props());
    const last = props().horizontal
      ? box.scrollWidth - box.clientWidth
      : box.scrollHeight - box.clientHeight;
    if (Math.abs(Math.min(place, last) - box[side]) > 1) {
      box.scroll({ [props().horizontal ? 'left' : 'top']: place, behavior: 'smooth' });
    } else tell('onMomentumScrollEnd');
  };

  keepFieldVisible(box, signal);
  box.addEventListener('touchstart', hold, { signal, passive: true });
  box.addEventListener('touchend', letGo, { signal });
  box.addEventListener('touchcancel', letGo, { signal });
  box.addEventListener('scrollend', rest, { signal });
  box.addEventListener(
    'scroll',
    () => {
      if (!held || moved) return;
      moved = true;
      tell('onScrollBeginDrag');
    },
    { signal },
  );

  const press = (down: MouseEvent) => {
    if (keepsKeyboard(down.target, props().keyboardShouldPersistTaps)) down.preventDefault();
    const { horizontal, scrollEnabled } = props();
    if (!horizontal || scrollEnabled === false || down.button || isDragged(down.target, box))
      return;
    const from = box.scrollLeft;
    // Scroll events don't tell, because the row may still be scrolling after an earlier tap.
    let swiped = false;
    followMouse({
      move({ clientX }) {
        if (!held && Math.abs(clientX - down.clientX) < 6) return;
        if (!held) hold();
        box.style.scrollSnapType = 'none';
        box.scrollLeft = from - (clientX - down.clientX);
        swiped ||= box.scrollLeft !== from;
      },
      end() {
        letGo();
        if (!swiped) return false;
        if (props().pagingEnabled) {
          const left = snapPage(from, box.scrollLeft, box.clientWidth);
          box.scroll({ left, behavior: 'smooth' });
        }
        const release = () => {
          box.style.scrollSnapType = '';
        };
        box.addEventListener('scrollend', release, { once: true });
        return true;
      },
    });
  };
  box.addEventListener('mousedown', press, { signal });

  /** The mouse wheel scrolls a horizontal row, and the page once the row has reached its end. */
  const turnWheel = (wheel: WheelEvent) => {
    const { horizontal, scrollEnabled, pagingEnabled, snapToInterval, snapToOffsets } = props();
    const isFreeRow =
      horizontal && scrollEnabled !== false && !pagingEnabled && !snapToInterval && !snapToOffsets;
    if (!isFreeRow || wheel.deltaX || wheel.ctrlKey) return;
    if (isPageMoving(box, wheel.timeStamp)) return;
    const from = box.scrollLeft;
    box.scrollLeft += wheel.deltaY;
    if (box.scrollLeft !== from) wheel.preventDefault();
  };
  // Only for horizontal rows, because a listener that can prevent scrolling slows it down.
  if (props().horizontal) {
    box.addEventListener('wheel', turnWheel, { signal, passive: false });
    // Adding the same listener again has no effect.
    document.addEventListener('scroll', noteMove, true);
  }
  return () => off.abort();
}
