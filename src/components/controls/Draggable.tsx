import { useRef, useState } from 'react';
import { PanResponder, View, type ViewProps, type ViewStyle } from 'react-native';

export interface Drag<Start> {
  /**
   * Returns the starting state that `onMove` and `onEnd` receive. `x` and `y` are relative to the
   * view.
   */
  onStart(x: number, y: number): Start;
  onMove(start: Start, dx: number, dy: number): void;
  onEnd?(start: Start): void;
  /** Called when the system cancels the touch; by default, `onEnd` is called then. */
  onCancel?(): void;
}

interface DraggableProps<Start> extends ViewProps {
  /** Can be a new object on every render, even during a drag. */
  drag: Drag<Start>;
}

/** `nativeID` by which the phone's shell finds the views to exclude from the back gesture. */
export const DRAG_AREA = 'drag-area';

/** Prevents a browser from scrolling or navigating back during a drag. */
const ownTouch = { touchAction: 'none' } as ViewStyle;

/** Reports drags, starting with the first touch. */
export function Draggable<Start>({ drag, style, ...props }: DraggableProps<Start>) {
  const latest = useRef(drag);
  latest.current = drag;
  const [handlers] = useState(() => {
    let held: { start: Start } | undefined;
    const end = () => {
      if (held) latest.current.onEnd?.(held.start);
      held = undefined;
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({ nativeEvent }) => {
        held = { start: latest.current.onStart(nativeEvent.locationX, nativeEvent.locationY) };
      },
      onPanResponderMove: (_, { dx, dy }) => held && latest.current.onMove(held.start, dx, dy),
      onPanResponderRelease: end,
      onPanResponderTerminate() {
        const { onCancel } = latest.current;
        if (!onCancel) return end();
        held = undefined;
        onCancel();
      },
    }).panHandlers;
  });
  return <View nativeID={DRAG_AREA} {...props} {...handlers} style={[ownTouch, style]} />;
}
