import { useRef, useState } from 'react';
import { PanResponder, View, type ViewProps, type ViewStyle } from 'react-native';

export interface Drag<Start> {
  /** Gives what all moves are measured from; `place` is the finger's, from the left edge of the view. */
  onStart(place: number): Start;
  onMove(start: Start, dx: number, dy: number): void;
  onEnd?(start: Start): void;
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
        held = { start: latest.current.onStart(nativeEvent.locationX) };
      },
      onPanResponderMove: (_, { dx, dy }) => held && latest.current.onMove(held.start, dx, dy),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    }).panHandlers;
  });
  return <View {...props} {...handlers} style={[ownTouch, style]} />;
}
