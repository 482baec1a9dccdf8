import { useRef, useState } from 'react';
import { PanResponder, View, type ViewProps, type ViewStyle } from 'react-native';

export interface Drag<Start> {
  /** Gives what all moves are measured from; the finger's place counts from the view's top left corner. */
  onStart(x: number, y: number): Start;
  onMove(start: Start, dx: number, dy: number): void;
  onEnd?(start: Start): void;
  /** The system has taken the touch away; without it that is an end like any other. */
  onCancel?(): void;
}

interface DraggableProps<Start> extends ViewProps {
  /** Its functions may change while the view is held. */
  drag: Drag<Start>;
}

/** Else a browser takes the touch for a scroll of its own, or at the edge for the way back. */
const ownTouch = { touchAction: 'none' } as ViewStyle;

/** Follows the finger from the first touch on. */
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
  return <View {...props} {...handlers} style={[ownTouch, style]} />;
}
