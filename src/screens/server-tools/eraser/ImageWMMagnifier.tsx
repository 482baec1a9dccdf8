/*
 * Shows a round lens with the current picture, without its marks, while the brush is selected.
 * drawing.touchPoint drives it: each move shifts the enlarged picture below a fixed cross hair and
 * may send the lens to the other side of the canvas. The lens ignores touches, so it doesn't
 * interrupt a stroke that passes below it.
 */
import { observer } from 'mobx-react-lite';
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colors } from '@/theme';
import { Colors } from './constants';
import type { MaskDrawing } from './MaskDrawing';
import { ownLayer } from './markLayers';

const SIZE = 100;
const MAGNIFICATION = 2;
const MARGIN = 16;

/**
 * Memoized, so a moving finger changes the transform around the picture without rendering the
 * picture again.
 */
const Picture = memo(({ uri }: { uri: string }) => (
  <Image source={{ uri }} resizeMode="contain" style={StyleSheet.absoluteFill} />
));

/** Magnifies the area below the brush, in the corner away from the finger. */
export const ImageWMMagnifier = observer(
  ({ drawing, imageUri }: { drawing: MaskDrawing; imageUri: string }) => {
    if (drawing.activeTool !== 'brush') return null;
    const { width, height } = drawing.canvasSize;
    const { touchPoint } = drawing;
    const { x, y } = touchPoint ?? { x: 0, y: 0 };
    // On a canvas of 360 points, a finger at x = 100 puts the lens at 360 - 100 - 16 = 244, and
    // one at x = 200 puts it at 16.
    const left = x < width / 2 ? width - SIZE - MARGIN : MARGIN;
    // The translation brings the touched point to the center of the lens: x = 100 lies at 200 in
    // the enlarged picture, and a shift of 50 - 200 = -150 moves it to 50.
    const enlarged = {
      width: width * MAGNIFICATION,
      height: height * MAGNIFICATION,
      transform: [
        { translateX: SIZE / 2 - x * MAGNIFICATION },
        { translateY: SIZE / 2 - y * MAGNIFICATION },
      ],
    };
    // Hidden instead of unmounted between strokes, because a large photo would be decoded again
    // each time.
    return (
      <View
        style={[styles.lens, { opacity: touchPoint ? 1 : 0, transform: [{ translateX: left }] }]}
      >
        <View style={[enlarged, ownLayer]}>
          <Picture uri={imageUri} />
        </View>
        <View style={[styles.hair, styles.across]} />
        <View style={[styles.hair, styles.down]} />
        <View style={styles.ring} />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  lens: {
    position: 'absolute',
    top: MARGIN,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.white,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.25)',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  ring: {
    ...StyleSheet.absoluteFill,
    borderWidth: 3,
    borderColor: Colors.primary,
    borderRadius: SIZE / 2,
  },
  hair: { position: 'absolute', backgroundColor: Colors.crosshair },
  across: { top: SIZE / 2, width: SIZE, height: 1 },
  down: { left: SIZE / 2, width: 1, height: SIZE },
});
