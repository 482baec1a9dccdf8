/*
 * Draws one grip of a trim bar and reports its drags, while the owner works out the new range. The
 * time at the start of a drag is held until its end and handed to `onMove` with the finger's
 * distance.
 */
import { StyleSheet, View } from 'react-native';
import { type Drag, Draggable, Text } from '@/components';
import { colors, radius } from '@/theme';

export const TRIM_HANDLE_WIDTH = 20;
/** Extends the touch area on the outer side, since a handle is narrower than a finger. */
const REACH = 12;

interface TrimHandleProps {
  side: 'start' | 'end';
  /** Position of the handle's left edge, without the extended touch area. */
  left: number;
  /** Milliseconds. */
  time: number;
  onMove(from: number, dx: number): void;
  onDragStart?(): void;
  onDragEnd?(): void;
}

export function TrimHandle({ side, left, time, onMove, onDragStart, onDragEnd }: TrimHandleProps) {
  const drag: Drag<number> = {
    onStart() {
      onDragStart?.();
      // Held for the whole drag, because `dx` counts from the first touch; adding it to the
      // changing `time` would count earlier movement again.
      return time;
    },
    onMove,
    onEnd: onDragEnd,
  };
  const isStart = side === 'start';
  // Padding cancels the shift: with `left` 50, the start handle's touch area spans 38 to 70 and
  // the end handle's 50 to 82, but both are drawn from 50 to 70.
  return (
    <Draggable
      drag={drag}
      testID={`trim-${side}`}
      style={[
        styles.touchable,
        isStart ? { left: left - REACH, paddingLeft: REACH } : { left, paddingRight: REACH },
      ]}
    >
      <View pointerEvents="none" style={[styles.handle, isStart ? styles.start : styles.end]}>
        <Text text={isStart ? '❮' : '❯'} size="14" weight="700" style={styles.sign} />
      </View>
    </Draggable>
  );
}

const styles = StyleSheet.create({
  touchable: { position: 'absolute', top: 0, bottom: 0, width: TRIM_HANDLE_WIDTH + REACH },
  handle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.tint,
  },
  start: { borderTopLeftRadius: radius.$6, borderBottomLeftRadius: radius.$6 },
  end: { borderTopRightRadius: radius.$6, borderBottomRightRadius: radius.$6 },
  sign: { color: colors.white },
});
