/*
 * Lays the picture before processing over the one after it, and reveals more or less of it as the
 * user drags a divider. The divider's place is kept as a fraction of the width, from which each
 * render derives the visible part and the handle. The stage size comes from the window, and the
 * exported hook lets neighbouring elements line up with the comparison.
 */
import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { type Drag, Draggable, Text, Triangle } from '@/components';
import { clamp } from '@/services/clamp';
import { colors, radius, spacing } from '@/theme';

/**
 * Space left free on either side. A window 390 wide gives a stage of 390 - 64 = 326 by 260.8.
 */
const MARGIN = 32;
const HANDLE = 32;
/** Keeps the white divider visible on a white picture, e.g. a cut-out. */
const OUTLINE = '0px 0px 3px rgba(0, 0, 0, 0.3)';

/** Size of the comparison, and of other elements with the same width. */
export function useStageSize() {
  const width = useWindowDimensions().width - 2 * MARGIN;
  return { width, height: 0.8 * width };
}

/** Two overlaid pictures with a draggable divider. */
export function Comparison({ before, after }: { before: string; after: string }) {
  const size = useStageSize();
  // A fraction rather than pixels, so the divider keeps its relative place when the window changes
  // its width.
  const [position, setPosition] = useState(0.5);
  // The value returned by `onStart` is the x where the drag began; `onMove` gets it back together
  // with the distance moved since.
  const drag: Drag<number> = {
    onStart: (x) => x,
    // On a stage 326 wide, a drag from 163 by 100 gives 263 / 326, about 0.81. A drag beyond the
    // edge stops at 0.05 or 0.95, which keeps the handle within reach.
    onMove: (x, dx) => setPosition(clamp((x + dx) / size.width, 0.05, 0.95)),
  };
  // Width of the clipped view. The picture inside it keeps the full stage size, so both pictures
  // stay aligned while the clip changes. The divider is 2 wide and starts at `left - 1`, which
  // centres it on the edge.
  const left = size.width * position;
  const arrow = { width: 6, height: 9, color: colors.textHint };
  return (
    <View style={styles.backing}>
      <Draggable testID="comparison" drag={drag} style={[styles.area, size]}>
        <Image source={{ uri: after }} style={size} />
        <Text text="修复后" size="11" style={[styles.label, styles.right]} />
        <View style={[styles.before, { width: left }]}>
          <Image source={{ uri: before }} style={size} />
          <Text text="修复前" size="11" numberOfLines={1} style={styles.label} />
        </View>
        <View style={[styles.divider, { left: left - 1 }]}>
          <View style={styles.handle}>
            <Triangle {...arrow} direction="left" />
            <Triangle {...arrow} direction="right" />
          </View>
        </View>
      </Draggable>
    </View>
  );
}

const styles = StyleSheet.create({
  backing: {
    padding: spacing.$8,
    borderRadius: radius.$16,
    backgroundColor: colors.frosted,
  },
  area: { borderRadius: radius.$10, overflow: 'hidden', pointerEvents: 'box-only' },
  before: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    // Hides the result below a transparent picture.
    backgroundColor: colors.white,
    overflow: 'hidden',
  },
  label: {
    position: 'absolute',
    top: 5,
    left: 5,
    width: 50,
    paddingVertical: 3,
    borderRadius: radius.$10,
    color: colors.white,
    backgroundColor: colors.scrim,
    textAlign: 'center',
  },
  right: { left: 'auto', right: 5 },
  divider: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: 2,
    boxShadow: OUTLINE,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  handle: {
    width: HANDLE,
    height: HANDLE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$4,
    borderRadius: HANDLE / 2,
    boxShadow: OUTLINE,
    backgroundColor: colors.white,
  },
});
