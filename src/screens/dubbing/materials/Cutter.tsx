import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Draggable } from '@/components';
import { clamp } from '@/services/clamp';
import { colors, radius } from '@/theme';

const HANDLE_WIDTH = 9;
/** Minimum distance between a handle and the opposite edge. */
const MARGIN = 2 * HANDLE_WIDTH;
/** Extra touch area on either side of the narrow handle. */
const REACH = 12;

interface HandleProps {
  side: 'start' | 'end';
  /** Position of its outer edge, in points from the left. */
  x: number;
  onMove(x: number): void;
}

function Handle({ side, x, onMove }: HandleProps) {
  const translateX = side === 'start' ? x : x - HANDLE_WIDTH;
  return (
    <Draggable
      drag={{ onStart: () => x, onMove: (from, dx) => onMove(from + dx) }}
      testID={`cutter-${side}`}
      style={[styles.reach, { transform: [{ translateX }] }]}
    >
      <View style={[styles.handle, styles[side]]}>
        <View style={styles.grip} />
      </View>
    </Draggable>
  );
}

interface Props {
  /** Value of the right edge. The left edge is 0. */
  max: number;
  onStartChange(value: number): void;
  onEndChange(value: number): void;
}

/**
 * Two handles that cover the parent and start with the full range. Dragging only renders this
 * component.
 */
export function Cutter({ max, onStartChange, onEndChange }: Props) {
  const [width, setWidth] = useState(0);
  // Fractions of the width.
  const [start, setStart] = useState(0);
  const [end, setEnd] = useState(1);
  useEffect(() => onStartChange(start * max), [start, max]);
  useEffect(() => onEndChange(end * max), [end, max]);

  const fraction = (x: number, low: number, high: number) => clamp(x, low, high) / width;
  return (
    <View
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && (
        <>
          <View
            pointerEvents="none"
            style={[styles.box, { left: start * width, width: Math.max(0, end - start) * width }]}
          />
          <Handle
            side="start"
            x={start * width}
            onMove={(x) => setStart(fraction(x, 0, width - MARGIN))}
          />
          <Handle side="end" x={end * width} onMove={(x) => setEnd(fraction(x, MARGIN, width))} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    borderTopWidth: 3,
    borderBottomWidth: 3,
    borderColor: colors.tint,
    borderRadius: radius.$10,
    backgroundColor: '#3D8AFF2B',
  },
  reach: { position: 'absolute', top: -2, bottom: -2, left: -REACH, paddingHorizontal: REACH },
  handle: {
    flex: 1,
    width: HANDLE_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.tint,
  },
  start: { borderTopLeftRadius: radius.$10, borderBottomLeftRadius: radius.$10 },
  end: { borderTopRightRadius: radius.$10, borderBottomRightRadius: radius.$10 },
  grip: { width: 3, height: 13, borderRadius: radius.$4, backgroundColor: colors.white },
});
