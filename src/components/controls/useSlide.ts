import { useMemo, useRef, useState } from 'react';
import { PanResponder } from 'react-native';
import { ratioOf, type SliderRange, valueAt } from './sliderValue';

interface SlideOptions extends SliderRange {
  value: number;
  disabled: boolean;
  trackWidth: number;
  thumbWidth: number;
  onValueChange?: (value: number) => void;
  onSlidingStart?: (values: number[]) => void;
  onSlidingComplete?: (values: number[]) => void;
}

/** Distance in points across the page from which a touch moves the slider. */
const SLIDE_SLOP = 6;
/** Distance in points along the page from which a touch scrolls it. */
const SCROLL_SLOP = 12;

/** What a touch does to the page, or undefined while it may still be a tap. */
function gestureOf(dx: number, dy: number): 'slide' | 'scroll' | undefined {
  const [across, along] = [Math.abs(dx), Math.abs(dy)];
  if (across > along) return across >= SLIDE_SLOP ? 'slide' : undefined;
  return along >= SCROLL_SLOP ? 'scroll' : undefined;
}

/**
 * Drag state of a slider. `shown` follows the finger, and otherwise the latest `value` or drag.
 *
 * A touch beside the thumb changes nothing until it proves to be a tap or a drag, because it may
 * scroll the page. The thumb follows at once, and returns if the page scrolls.
 */
export function useSlide(options: SlideOptions) {
  const [state, setState] = useState({ given: options.value, shown: options.value });
  const latest = useRef({ ...options, shown: state.shown });
  latest.current = { ...options, shown: state.shown };
  const drag = useRef<{ start: number; last: number } | null>(null);

  if (!Object.is(state.given, options.value)) {
    const shown = drag.current ? state.shown : options.value;
    setState({ given: options.value, shown });
  }

  const handlers = useMemo(() => {
    /** Where the thumb was at the touch, or where the finger touched the track. */
    let from = 0;
    let gesture: ReturnType<typeof gestureOf>;
    const isScroll = () => gesture === 'scroll';
    const room = () => Math.max(1, latest.current.trackWidth - latest.current.thumbWidth);

    const start = () => {
      const { shown, onSlidingStart } = latest.current;
      drag.current = { start: shown, last: shown };
      onSlidingStart?.([shown]);
    };
    const change = (value: number) => {
      if (!drag.current || Object.is(value, drag.current.last)) return;
      drag.current.last = value;
      setState((state) => ({ ...state, shown: value }));
      latest.current.onValueChange?.(value);
    };
    const moveTo = (along: number) => {
      if (!drag.current) start();
      change(valueAt(along / room(), latest.current));
    };
    const complete = () => {
      if (!drag.current) return;
      const { last } = drag.current;
      drag.current = null;
      latest.current.onSlidingComplete?.([last]);
    };
    const end = () => {
      gesture = undefined;
      complete();
    };

    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => !latest.current.disabled,
      onPanResponderTerminationRequest: () => gesture !== 'slide',
      onPanResponderGrant: ({ nativeEvent }) => {
        const { shown, thumbWidth } = latest.current;
        const thumb = ratioOf(shown, latest.current) * room();
        const touched = nativeEvent.locationX - thumbWidth / 2;
        const isOnThumb = Math.abs(touched - thumb) <= Math.max(thumbWidth, 40) / 2;
        from = isOnThumb ? thumb : touched;
        if (isOnThumb) start();
      },
      onPanResponderMove: (_, { dx, dy }) => {
        gesture ??= gestureOf(dx, dy);
        if (isScroll()) {
          if (drag.current) change(drag.current.start);
          complete();
        } else if (gesture || drag.current) moveTo(from + dx);
      },
      onPanResponderRelease: () => {
        if (!gesture && !drag.current) moveTo(from);
        end();
      },
      onPanResponderTerminate: end,
    });
    return {
      slider: panHandlers,
      /**
       * For a view around the slider. A phone's scroll views stand still while the slider has the
       * touch, until this view takes it over.
       */
      surroundings: { onMoveShouldSetResponder: isScroll },
    };
  }, []);

  return { shown: state.shown, handlers };
}
