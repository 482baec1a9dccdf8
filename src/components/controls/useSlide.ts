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

/** Drag state of a slider. `shown` follows the finger, and otherwise the latest `value` or drag. */
export function useSlide(options: SlideOptions) {
  const [state, setState] = useState({ given: options.value, shown: options.value });
  const latest = useRef({ ...options, shown: state.shown });
  latest.current = { ...options, shown: state.shown };
  const drag = useRef<{ from: number; last: number } | null>(null);

  if (!Object.is(state.given, options.value)) {
    const shown = drag.current ? state.shown : options.value;
    setState({ given: options.value, shown });
  }

  const handlers = useMemo(() => {
    const room = () => Math.max(1, latest.current.trackWidth - latest.current.thumbWidth);
    const moveTo = (along: number) => {
      const value = valueAt(along / room(), latest.current);
      if (!drag.current || Object.is(value, drag.current.last)) return;
      drag.current.last = value;
      setState((state) => ({ ...state, shown: value }));
      latest.current.onValueChange?.(value);
    };
    const end = () => {
      if (!drag.current) return;
      const { last } = drag.current;
      drag.current = null;
      latest.current.onSlidingComplete?.([last]);
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => !latest.current.disabled,
      onMoveShouldSetPanResponder: () => !latest.current.disabled,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({ nativeEvent }) => {
        const { shown, thumbWidth, onSlidingStart } = latest.current;
        const thumb = ratioOf(shown, latest.current) * room();
        const touched = nativeEvent.locationX - thumbWidth / 2;
        const isOnThumb = Math.abs(touched - thumb) <= Math.max(thumbWidth, 40) / 2;
        drag.current = { from: isOnThumb ? thumb : touched, last: shown };
        onSlidingStart?.([shown]);
        if (!isOnThumb) moveTo(touched);
      },
      onPanResponderMove: (_, { dx }) => drag.current && moveTo(drag.current.from + dx),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    }).panHandlers;
  }, []);

  return { shown: state.shown, handlers };
}
