import { StyleSheet, View, type ViewStyle } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { colors } from '@/theme';
import type { CropArea, CropHandle } from './cropArea';

/** In points. */
export interface Rectangle {
  left: number;
  top: number;
  width: number;
  height: number;
}

const TOUCH = 44;
const BAR = 24;
const THICKNESS = 4;
/**
 * Moves the corners' touch areas inwards, so that even a small box can still be dragged by its
 * middle.
 */
const INSET = 10;

/** Centre of a handle's touch area along one axis. */
function centre(edge: string | undefined, isCorner: boolean, place: number, length: number) {
  const inset = isCorner ? INSET : 0;
  if (edge === 't' || edge === 'l') return place + inset;
  if (edge === 'b' || edge === 'r') return place + length - inset;
  return place + length / 2;
}

/** The visible bars of a handle, relative to its touch area. */
function barsOf([row, column]: string, isCorner: boolean): Record<string, ViewStyle> {
  const middle = (TOUCH - THICKNESS) / 2;
  const from = (TOUCH - BAR) / 2;
  // Corner touch areas are inset, so the box's edge is off their centre.
  const onEdge = (edge: string | undefined) => {
    if (!isCorner) return middle;
    return edge === 't' || edge === 'l' ? middle - INSET : middle + INSET;
  };
  const across = { left: from, top: onEdge(row), width: BAR, height: THICKNESS };
  const upright = { left: onEdge(column), top: from, width: THICKNESS, height: BAR };
  if (isCorner) return { across, upright };
  return column === 'c' ? { across } : { upright };
}

interface CropGripProps {
  handle: CropHandle;
  box: Rectangle;
  drag: Drag<CropArea>;
}

/** A draggable handle of the crop box: a corner, or the middle of an edge. */
export function CropGrip({ handle, box, drag }: CropGripProps) {
  const [row, column] = handle;
  const isCorner = row !== 'm' && column !== 'c';
  const left = centre(column, isCorner, box.left, box.width) - TOUCH / 2;
  const top = centre(row, isCorner, box.top, box.height) - TOUCH / 2;
  return (
    <Draggable drag={drag} testID={`crop-${handle}`} style={[styles.touchable, { left, top }]}>
      {Object.entries(barsOf(handle, isCorner)).map(([name, bar]) => (
        <View key={name} pointerEvents="none" style={[styles.bar, bar]} />
      ))}
    </Draggable>
  );
}

const styles = StyleSheet.create({
  touchable: { position: 'absolute', width: TOUCH, height: TOUCH },
  bar: { position: 'absolute', borderRadius: THICKNESS / 2, backgroundColor: colors.white },
});
