import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { clamp } from '@/services/clamp';
import { colors } from '@/theme';

export interface PlayheadProps {
  /** Width in points of the whole duration. */
  width: number;
  /** All times here have the same unit, whichever it is. */
  duration: number;
  currentTime: number;
  /** Points to the left of time 0. */
  offset?: number;
  /** Limits of the playhead's position. */
  from?: number;
  to?: number;
  /** Jumps to the touched position, instead of keeping its distance to the finger. */
  followsFinger?: boolean;
  color?: string;
  /** Adds a triangle at the top of the line. */
  hasTriangle?: boolean;
  /** Points above and below the track in which it can be touched, too. */
  reach?: number;
  /** Makes the playhead draggable. */
  onSeek?(time: number): void;
  onDragStart?(): void;
  onDragEnd?(): void;
  /** A touch that did not drag it, and may have been meant for what it covers. */
  onTap?(): void;
}

const TOUCH_WIDTH = 20;
/** Points that a finger may move during a tap. */
const SLIP = 4;

/** Converts a time to a position on a track of this width. */
export const placeOf = (time: number, duration: number, width: number): number =>
  duration > 0 && width > 0 ? (time / duration) * width : 0;

/** A vertical line at the playing position, above video frames or a waveform. */
export function Playhead(props: PlayheadProps) {
  const { width, duration, currentTime, offset = 0, from = 0, to = duration } = props;
  const { color = colors.white, hasTriangle, reach = hasTriangle ? 6 : 4 } = props;
  const given = placeOf(currentTime, duration, width);
  // Position while dragging, which is ahead of `currentTime`, so that the line does not lag behind
  // the finger.
  const [state, setState] = useState({ given, shown: given });
  if (state.given !== given) setState({ given, shown: given });

  const drag: Drag<{ start: number; isTap: boolean }> = {
    onStart(touched) {
      props.onDragStart?.();
      const start = props.followsFinger ? given - TOUCH_WIDTH / 2 + touched : given;
      return { start, isTap: true };
    },
    onMove(held, dx, dy) {
      if (width <= 0) return;
      held.isTap &&= Math.hypot(dx, dy) <= SLIP;
      const low = placeOf(from, duration, width);
      const place = clamp(held.start + dx, low, placeOf(to, duration, width));
      setState({ given, shown: place });
      props.onSeek?.(clamp((place / width) * duration, 0, duration));
    },
    onEnd({ isTap }) {
      props.onDragEnd?.();
      if (isTap) props.onTap?.();
    },
  };

  const left = offset + state.shown - TOUCH_WIDTH / 2;
  return (
    <>
      <Draggable
        drag={drag}
        pointerEvents={props.onSeek ? 'auto' : 'none'}
        testID="playhead"
        style={[styles.place, { left, top: -reach, bottom: -reach }]}
      />
      <View style={[styles.place, styles.picture, hasTriangle && styles.tall, { left }]}>
        <View style={[styles.line, { backgroundColor: color }]} />
        {hasTriangle && <View style={[styles.triangle, { borderTopColor: color }]} />}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: TOUCH_WIDTH },
  // Visible above what takes the touch instead, such as the handle of a trim bar.
  picture: { zIndex: 1, top: -4, bottom: -4, alignItems: 'center', pointerEvents: 'none' },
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
