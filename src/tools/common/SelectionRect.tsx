import { Pressable, StyleSheet, View } from 'react-native';
import { type Drag, Draggable } from '@/components';
import { colors } from '@/theme';
import { controlStyles } from './controls/look';

/** Position and size in points of the parent view. */
export interface Selection {
  id: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

interface SelectionRectProps {
  rect: Selection;
  /** The user is still drawing this area, so it ignores touches. */
  isCurrent?: boolean;
  /** Width of a parent that clips its children: keeps the delete button inside it. */
  parentWidth?: number;
  onDelete?(id: string): void;
  onMoveStart?(id: string, x: number, y: number): void;
  /** `dx` and `dy` are counted from the start of the drag. */
  onMove?(id: string, dx: number, dy: number): void;
  onMoveEnd?(id: string): void;
}

const BORDER = 2;
const DOT = 12;
const BUTTON = 24;
/** More than the delete button's `hitSlop`: a browser also lets a tap close to it press it. */
const BUTTON_GAP = 12;
/** The delete button would cover the middle of an area with shorter sides. */
const isSmall = ({ width, height }: Selection) => Math.max(width, height) < 80;

/**
 * The delete button stands on the area's upper right corner, but beside a small area, which could
 * not be dragged otherwise.
 */
function placeButton(rect: Selection, parentWidth: number) {
  const { x, y } = rect;
  const right = x + rect.width;
  if (!isSmall(rect)) {
    return {
      left: Math.min(right - BUTTON / 2, parentWidth - BUTTON),
      top: Math.max(y - BUTTON / 2, 0),
    };
  }
  const hasRoom = right + BUTTON_GAP + BUTTON <= parentWidth;
  return {
    left: hasRoom ? right + BUTTON_GAP : Math.max(x - BUTTON_GAP - BUTTON, 0),
    top: Math.max(y - BUTTON, 0),
  };
}

/**
 * A marked area of a picture. Only renders it and reports gestures: the owner moves and deletes it.
 */
export function SelectionRect(props: SelectionRectProps) {
  const { rect, isCurrent, parentWidth = Infinity, onDelete, ...moves } = props;
  const { id, x, y, width, height } = rect;
  const drag: Drag<void> = {
    onStart: () => moves.onMoveStart?.(id, x, y),
    onMove: (_, dx, dy) => moves.onMove?.(id, dx, dy),
    onEnd: () => moves.onMoveEnd?.(id),
  };
  return (
    <>
      <Draggable
        testID="selection-rect"
        drag={drag}
        pointerEvents={isCurrent || !moves.onMove ? 'none' : 'box-only'}
        style={[styles.box, isSmall(rect) && styles.small, { left: x, top: y, width, height }]}
      >
        <View style={[styles.dot, { top: outside, left: outside }]} />
        <View style={[styles.dot, { bottom: outside, left: outside }]} />
        <View style={[styles.dot, { bottom: outside, right: outside }]} />
      </Draggable>
      {!isCurrent && onDelete && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="删除选区"
          hitSlop={8}
          onPress={() => onDelete(id)}
          style={[controlStyles.centered, styles.delete, placeButton(rect, parentWidth)]}
        >
          <View style={[styles.bar, { transform: [{ rotate: '45deg' }] }]} />
          <View style={[styles.bar, { transform: [{ rotate: '-45deg' }] }]} />
        </Pressable>
      )}
    </>
  );
}

/** Centres a dot on the border's outer corner. */
const outside = -DOT / 2 - BORDER;

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    borderWidth: BORDER,
    borderColor: colors.white,
    backgroundColor: 'rgba(61, 138, 255, 0.53)',
  },
  // Above the delete button of an area next to it.
  small: { zIndex: 2 },
  dot: {
    position: 'absolute',
    width: DOT,
    height: DOT,
    borderWidth: 1,
    borderRadius: DOT / 2,
    borderColor: colors.white,
    backgroundColor: colors.link,
  },
  delete: {
    position: 'absolute',
    zIndex: 1,
    width: BUTTON,
    height: BUTTON,
    borderWidth: 2,
    borderRadius: BUTTON / 2,
    borderColor: colors.white,
    backgroundColor: '#999999',
  },
  bar: { position: 'absolute', width: 10, height: 2, backgroundColor: colors.white },
});
