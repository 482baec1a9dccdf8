import { StyleSheet, View, type ViewStyle } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { colors } from '@/theme';
import { fitInside, hasSize, type Size } from '../geometry';
import { CropGrip, type Rectangle } from './CropGrip';
import {
  CROP_HANDLES,
  type CropArea,
  type CropRatio,
  moveCropArea,
  resizeCropArea,
} from './cropArea';

interface CropOverlayProps {
  /** Size in points of the stage, which this overlay covers completely. */
  stageSize: Size;
  /** Size in pixels of the picture as displayed, after any rotation. */
  pictureSize: Size;
  cropArea: CropArea;
  /** Kept when the box is resized. */
  ratio: CropRatio;
  /** Shows a plus sign in the centre; turn off if something else is there. */
  hasCentre?: boolean;
  /** Shows lines that divide the box into thirds. */
  showGrid?: boolean;
  onCropChange(area: CropArea): void;
  onDragStart?(): void;
  onDragEnd?(): void;
  /**
   * A tap on the box, without moving it. The box covers the player's button, so the player needs
   * it.
   */
  onTap?(): void;
}

/** Points that a finger may move during a tap. */
const SLIP = 4;

/** Side of the area in the middle that always moves the box, even where handles overlap. */
const MIDDLE = 28;

/** The dark areas that will be cut off. */
const shades = ({ left, top, width, height }: Rectangle): Record<string, ViewStyle> => ({
  above: { left: 0, right: 0, top: 0, height: top },
  below: { left: 0, right: 0, top: top + height, bottom: 0 },
  left: { left: 0, width: left, top, height },
  right: { left: left + width, right: 0, top, height },
});

/** The crop box on a picture, with eight handles. */
export function CropOverlay(props: CropOverlayProps) {
  const picture = fitInside(props.stageSize, props.pictureSize);
  return hasSize(picture) ? <Box {...props} picture={picture} /> : null;
}

interface BoxProps extends CropOverlayProps {
  /** The displayed size of the picture, in points. */
  picture: Size;
}

function Box({ stageSize, picture, cropArea, hasCentre = true, ...props }: BoxProps) {
  const { onCropChange } = props;
  const box: Rectangle = {
    left: (stageSize.width - picture.width) / 2 + cropArea.x * picture.width,
    top: (stageSize.height - picture.height) / 2 + cropArea.y * picture.height,
    width: cropArea.width * picture.width,
    height: cropArea.height * picture.height,
  };
  const start = () => {
    props.onDragStart?.();
    return cropArea;
  };
  const move: Drag<{ area: CropArea; hasMoved: boolean }> = {
    onStart: () => ({ area: start(), hasMoved: false }),
    onMove(held, dx, dy) {
      held.hasMoved ||= Math.hypot(dx, dy) > SLIP;
      if (held.hasMoved) onCropChange(moveCropArea(held.area, dx, dy, picture));
    },
    onEnd({ hasMoved }) {
      props.onDragEnd?.();
      if (!hasMoved) props.onTap?.();
    },
  };
  const resize = (handle: (typeof CROP_HANDLES)[number]): Drag<CropArea> => ({
    onStart: start,
    onMove: (area, dx, dy) =>
      onCropChange(resizeCropArea(handle, area, dx, dy, picture, props.ratio)),
    onEnd: props.onDragEnd,
  });
  return (
    <View pointerEvents="box-none" style={styles.overlay}>
      {Object.entries(shades(box)).map(([side, shade]) => (
        <View key={side} pointerEvents="none" style={[styles.shade, shade]} />
      ))}
      <Draggable drag={move} testID="crop-box" style={[styles.box, box]}>
        {props.showGrid && (
          <>
            <View style={[styles.third, styles.middleRow]} />
            <View style={[styles.third, styles.middleColumn]} />
          </>
        )}
        {hasCentre && (
          <>
            <View pointerEvents="none" style={[styles.plus, styles.across]} />
            <View pointerEvents="none" style={[styles.plus, styles.upright]} />
          </>
        )}
      </Draggable>
      {CROP_HANDLES.map((handle) => (
        <CropGrip key={handle} handle={handle} box={box} drag={resize(handle)} />
      ))}
      <Draggable
        drag={move}
        style={[
          styles.middle,
          {
            left: box.left + (box.width - MIDDLE) / 2,
            top: box.top + (box.height - MIDDLE) / 2,
          },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  shade: { position: 'absolute', backgroundColor: colors.scrim },
  box: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.white,
  },
  middle: { position: 'absolute', width: MIDDLE, height: MIDDLE },
  third: { position: 'absolute', borderColor: 'rgba(255, 255, 255, 0.4)', pointerEvents: 'none' },
  middleRow: { width: '100%', height: '33.33%', borderTopWidth: 1, borderBottomWidth: 1 },
  middleColumn: { width: '33.33%', height: '100%', borderLeftWidth: 1, borderRightWidth: 1 },
  plus: { position: 'absolute', backgroundColor: colors.white },
  across: { width: 16, height: 2 },
  upright: { width: 2, height: 16 },
});
