import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { clamp } from '@/services/clamp';
import { colors } from '@/theme';

export interface PlayheadProps {
  /** Points that the whole duration takes. */
  width: number;
  /** In any unit, like all times here. */
  duration: number;
  currentTime: number;
  /** Points in front of time 0. */
  offset?: number;
  /** It stays between these times. */
  from?: number;
  to?: number;
  /** It goes below the finger, instead of keeping the distance at which it was taken. */
  followsFinger?: boolean;
  color?: string;
  /** A triangle at its top points down the line. */
  hasTriangle?: boolean;
  /** Without it nobody can move the playhead. */
  onSeek?(time: number): void;
  onDragStart?(): void;
  onDragEnd?(): void;
}

const TOUCH_WIDTH = 20;

/** Where a time stands on so many points. */
export const placeOf = (time: number, duration: number, width: number): number =>
  duration > 0 && width > 0 ? (time / duration) * width : 0;

/** The line at the playing position, above frames or a wave. */
export function Playhead(props: PlayheadProps) {
  const { width, duration, currentTime, offset = 0, from = 0, to = duration } = props;
  const { color = colors.white, hasTriangle } = props;
  const given = placeOf(currentTime, duration, width);
  // Ahead of the time that the owner passes, so that the line never lags behind the finger.
  const [state, setState] = useState({ given, shown: given });
  if (state.given !== given) setState({ given, shown: given });

  const drag: Drag<number> = {
    onStart(touched) {
      props.onDragStart?.();
      return props.followsFinger ? given - TOUCH_WIDTH / 2 + touched : given;
    },
    onMove(start, dx) {
      if (width <= 0) return;
      const low = placeOf(from, duration, width);
      const place = clamp(start + dx, low, placeOf(to, duration, width));
      setState({ given, shown: place });
      props.onSeek?.(clamp((place / width) * duration, 0, duration));
    },
    onEnd: () => props.onDragEnd?.(),
  };

  return (
    <Draggable
      drag={drag}
      pointerEvents={props.onSeek ? 'auto' : 'none'}
      testID="playhead"
      style={[
        styles.touchable,
        hasTriangle && styles.tall,
        { left: offset + state.shown - TOUCH_WIDTH / 2 },
      ]}
    >
      <View pointerEvents="none" style={[styles.line, { backgroundColor: color }]} />
      {hasTriangle && (
        <View pointerEvents="none" style={[styles.triangle, { borderTopColor: color }]} />
      )}
    </Draggable>
  );
}

const styles = StyleSheet.create({
  touchable: {
    position: 'absolute',
    top: -4,
    bottom: -4,
    width: TOUCH_WIDTH,
    alignItems: 'center',
  },
  tall: { top: -6, bottom: -6 },
  triangle: {
    position: 'absolute',
    borderTopWidth: 8,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderLeftColor: colors.transparent,
    borderRightColor: colors.transparent,
  },
  line: {
    flex: 1,
    width: 3,
    borderRadius: 1.5,
    boxShadow: '0px 0px 3px 0px rgba(0, 0, 0, 0.4)',
  },
});
