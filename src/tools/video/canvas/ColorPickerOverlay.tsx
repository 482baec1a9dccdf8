/*
 * Lets the user read a colour from a frame by dragging a magnifier. The position and the colour
 * live in an `Eyedropper` that exists as long as the overlay. Dragging moves its spot, which
 * shifts the ring and the enlarged picture together, and letting go takes a sample. Confirming
 * waits for `finish` before passing on the colour; cancelling or the back key ends without one.
 * The spot is a fraction of the picture, and is converted to points for drawing.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { type Drag, Draggable, Text, useBackKey } from '@/components';
import { colors, spacing } from '@/theme';
import { ColorDisc } from '@/tools/common/color/ColorDisc';
import { controlStyles } from '@/tools/common/controls/look';
import type { Size } from '@/tools/common/geometry';
import { Eyedropper, type Spot } from './Eyedropper';

interface ColorPickerOverlayProps {
  /** Size of the video in points. It is centred in the overlay's parent. */
  size: Size;
  /** Frame from which the colours are read. */
  thumbnailUri?: string;
  onPickColor(color: string): void;
  onCancel(): void;
}

/**
 * The ring's border of 3 leaves 94 points inside, so a lens of 88 has a white margin of 3 all
 * round.
 */
const [RING, LENS, ZOOM] = [100, 88, 2];

/**
 * The wrapper keeps the press event from being passed to handlers that take no argument.
 */
const BarButton = ({ text, onPress }: { text: string; onPress(): void }) => (
  <TouchableOpacity accessibilityRole="button" hitSlop={12} onPress={() => onPress()}>
    <Text text={text} size="14" weight="500" style={styles.white} />
  </TouchableOpacity>
);

/**
 * Magnifier that is dragged over the video. Its toolbar is as wide as the stage, because the video
 * may be too narrow.
 */
export const ColorPickerOverlay = observer((props: ColorPickerOverlayProps) => {
  const { size, thumbnailUri: uri } = props;
  // The initializer function runs once per mount, so renders during a drag keep the same dropper
  // and its spot.
  const [dropper] = useState(() => new Eyedropper());
  useEffect(() => dropper.show(uri), [uri]);
  // `unload` is returned, not called, so it runs as the cleanup when the overlay is removed.
  useEffect(() => dropper.unload, []);
  // The back key cancels the pick, and `true` reports it as handled.
  useBackKey(() => {
    props.onCancel();
    return true;
  });

  const { spot, color } = dropper;
  const [x, y] = [spot.x * size.width, spot.y * size.height];
  // The spot at the start comes back as `from`, and the distance dragged is added to it as a
  // fraction: 30 points on a picture 300 wide move it by 0.1. The sum may leave the range of 0 to
  // 1 here.
  const drag: Drag<Spot> = {
    onStart: () => spot,
    onMove: (from, dx, dy) =>
      dropper.move({ x: from.x + dx / size.width, y: from.y + dy / size.height }),
    onEnd: dropper.sample,
  };
  // Shifts the enlarged picture so that the spot lies in the centre of the lens. For x = 50 the
  // spot is at 100 in the enlarged picture, and a `left` of 44 - 100 = -56 puts it at 44, half of
  // the lens.
  const enlarged = {
    width: size.width * ZOOM,
    height: size.height * ZOOM,
    left: LENS / 2 - x * ZOOM,
    top: LENS / 2 - y * ZOOM,
  };
  // The inner view has the size of the picture and is centred as the video is, so the ring's
  // offsets count from the picture's corner. Half of the ring may stick out at an edge, which lets
  // its centre reach the outermost pixels. Until a picture is there, the lens is filled with the
  // current colour.
  return (
    <View style={[StyleSheet.absoluteFill, controlStyles.centered]}>
      <View style={size}>
        <Draggable
          testID="magnifier"
          drag={drag}
          style={[controlStyles.centered, styles.ring, { left: x - RING / 2, top: y - RING / 2 }]}
        >
          <View style={[controlStyles.centered, styles.lens, { backgroundColor: color }]}>
            {!!uri && <Image source={{ uri }} style={[styles.picture, enlarged]} />}
            <View style={[styles.hair, { width: LENS }]} />
            <View style={[styles.hair, { height: LENS }]} />
            <View style={[styles.centre, { borderColor: color }]} />
          </View>
        </Draggable>
      </View>
      <View style={[controlStyles.row, styles.bar]}>
        <BarButton text="取消" onPress={props.onCancel} />
        <View style={[controlStyles.row, styles.reading]}>
          <ColorDisc color={color} size={20} />
          <Text testID="picked-color" text={color} size="14" style={styles.white} />
        </View>
        <BarButton text="确定" onPress={() => dropper.finish().then(props.onPickColor)} />
      </View>
    </View>
  );
});

/**
 * The lens clips the enlarged picture to a circle and ignores touches, which leaves them to the
 * draggable ring. Each hair is a single point until one dimension is overridden, which makes the
 * two lines of the cross.
 */
const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    width: RING,
    height: RING,
    borderWidth: 3,
    borderRadius: RING / 2,
    borderColor: colors.tint,
    backgroundColor: colors.white,
  },
  lens: {
    width: LENS,
    height: LENS,
    borderRadius: LENS / 2,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  picture: { position: 'absolute' },
  hair: { position: 'absolute', width: 1, height: 1, opacity: 0.6, backgroundColor: colors.white },
  centre: { width: 10, height: 10, borderWidth: 2, borderRadius: 5 },
  bar: {
    position: 'absolute',
    left: spacing.$12,
    right: spacing.$12,
    bottom: spacing.$16,
    height: 44,
    justifyContent: 'space-between',
    paddingHorizontal: spacing.$20,
    borderRadius: 22,
    backgroundColor: colors.palette.overlay58,
  },
  reading: { gap: spacing.$8 },
  white: { color: colors.white },
});
