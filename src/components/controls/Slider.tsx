/*
 * Draws a horizontal slider from a track, a filled part and a thumb, placed by measured widths.
 * `useSlide` gets the range, the callbacks and the sizes, and returns the value to show plus
 * handlers for two nested views. The thumb and the filled part follow that returned value and not
 * the `value` prop directly. Each layout change updates the sizes and so both the drawing and what
 * the hook calculates with.
 */
import { useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { colors } from '@/theme';
import { DRAG_AREA } from './Draggable';
import { ratioOf } from './sliderValue';
import { useSlide } from './useSlide';

export interface SliderProps extends Omit<ViewProps, 'style' | 'children'> {
  /** What the slider sets, for screen readers. */
  accessibilityLabel: string | undefined;
  value?: number;
  min?: number;
  max?: number;
  /** 1000 by default, because most sliders select a time in milliseconds. */
  step?: number;
  onValueChange?: (value: number) => void;
  /** Both callbacks receive the value in an array. */
  onSlidingStart?: (values: number[]) => void;
  onSlidingComplete?: (values: number[]) => void;
  disabled?: boolean;
  minimumTrackTintColor?: string;
  maximumTrackTintColor?: string;
  thumbTintColor?: string;
  trackStyle?: StyleProp<ViewStyle>;
  minimumTrackStyle?: StyleProp<ViewStyle>;
  thumbStyle?: StyleProp<ViewStyle>;
  /**
   * For the inner, touchable view, e.g. to change its height of 40.
   */
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * For the outer view, which gets touch handlers of its own from `useSlide`.
   */
  style?: StyleProp<ViewStyle>;
}

/** Lets a browser scroll the page with the finger on the slider, but not a row across it. */
const onlyAlongPage = { touchAction: 'pan-y' } as ViewStyle;

export function Slider({
  value = 0,
  min = 0,
  max = 1,
  step = 1000,
  disabled = false,
  onValueChange,
  onSlidingStart,
  onSlidingComplete,
  minimumTrackTintColor = colors.tint,
  maximumTrackTintColor = '#E6E6E6',
  thumbTintColor = colors.white,
  trackStyle,
  minimumTrackStyle,
  thumbStyle,
  containerStyle,
  style,
  ...rest
}: SliderProps) {
  // 0 until the first layout. It is the width of the touchable view, not of the painted track,
  // which `trackStyle` may alter.
  const [trackWidth, setTrackWidth] = useState(0);
  // Starts at the size in `styles.thumb` and is then measured, because `thumbStyle` can change it.
  const [thumb, setThumb] = useState({ width: 24, height: 24 });
  const range = { min, max, step };
  const callbacks = { onValueChange, onSlidingStart, onSlidingComplete };
  const sizes = { trackWidth, thumbWidth: thumb.width };
  const { shown, handlers } = useSlide({ ...range, ...callbacks, ...sizes, value, disabled });
  // Left edge of the thumb, which travels the track's width less its own: with a 220-point track,
  // a 20-point thumb and 50 of 0 to 100, it is 0.5 * 200 = 100, and the thumb's centre is at 110.
  // `Math.max` keeps it from going negative while the track is unmeasured.
  const left = ratioOf(shown, range) * Math.max(0, trackWidth - thumb.width);

  const measureThumb = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setThumb({ width: layout.width, height: layout.height });
  // `rest` is spread before the handlers and `onLayout`, so a caller can replace the accessibility
  // props but not the measuring or the hook's handlers. The painted views take no pointer events,
  // so a touch always lands on the touchable view. The filled part ends at the thumb's centre,
  // where the thumb hides its end.
  return (
    <View {...handlers.surroundings} style={[styles.box, style]}>
      <View
        nativeID={DRAG_AREA}
        accessibilityRole="adjustable"
        accessibilityValue={{ min, max, now: shown }}
        {...rest}
        {...handlers.slider}
        onLayout={(event) => setTrackWidth(event.nativeEvent.layout.width)}
        style={[onlyAlongPage, styles.touchable, containerStyle]}
      >
        <View
          pointerEvents="none"
          style={[styles.track, { backgroundColor: maximumTrackTintColor }, trackStyle]}
        />
        <View
          pointerEvents="none"
          style={[
            styles.track,
            trackStyle,
            styles.filled,
            { width: left + thumb.width / 2, backgroundColor: minimumTrackTintColor },
            minimumTrackStyle,
          ]}
        />
        <View
          pointerEvents="none"
          onLayout={measureThumb}
          style={[styles.thumb, { left, backgroundColor: thumbTintColor }, thumbStyle]}
        />
      </View>
    </View>
  );
}

/**
 * The filled part and the thumb are absolute without a `top`; `justifyContent` of the touchable
 * view centres them vertically.
 */
const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  touchable: { height: 40, justifyContent: 'center' },
  track: { height: 4, borderRadius: 2 },
  filled: { position: 'absolute', left: 0 },
  thumb: {
    position: 'absolute',
    width: 24,
    height: 24,
    borderRadius: 12,
    boxShadow: '0px 2px 12px 0px #00369E4F',
  },
});
