/*
 * Rewrites the props of two react-native-web touchables. `touchableProps` first applies
 * `viewProps`, then, if `hitSlop` is set, puts a `Reach` in front of the children.
 */
import type { ReactNode } from 'react';
import type { Insets, ViewProps, ViewStyle } from 'react-native';
import * as Web from 'react-native-web';
import { adapt } from './adapt.web';
import { viewProps } from './viewProps.web';

interface TouchableProps extends Omit<ViewProps, 'style' | 'children'> {
  children?: ReactNode | ((state: never) => ReactNode);
  style?: unknown;
}

/**
 * Implements `hitSlop` by an invisible child that extends beyond the edges, so touching it touches
 * the parent.
 */
function Reach({ slop }: { slop: Insets | number }) {
  const { top, left, bottom, right } =
    typeof slop === 'number' ? { top: slop, left: slop, bottom: slop, right: slop } : slop;
  // Negative offsets push the edges outward: a slop of 10 gives -10 on each side. The negative
  // `zIndex` keeps the area behind the content, so it doesn't cover children that take touches
  // themselves.
  const style: ViewStyle = {
    position: 'absolute',
    zIndex: -1,
    top: -(top ?? 0),
    left: -(left ?? 0),
    bottom: -(bottom ?? 0),
    right: -(right ?? 0),
  };
  return <Web.View style={style} />;
}

function touchableProps<P extends TouchableProps>(props: P): P {
  // A style function needs the state that the base component passes to it, so such props skip
  // `viewProps`.
  const drawn = typeof props.style === 'function' ? props : (viewProps(props as ViewProps) as P);
  const { hitSlop, children } = drawn;
  if (!hitSlop) return drawn;
  const around = (inner: ReactNode) => (
    <>
      <Reach slop={hitSlop} />
      {inner}
    </>
  );
  // Children given as a function stay a function, so they still receive the state.
  const reaching =
    typeof children === 'function' ? (state: never) => around(children(state)) : around(children);
  return { ...drawn, children: reaching };
}

export const Pressable = adapt(Web.Pressable, 'Pressable', touchableProps);
export const TouchableOpacity = adapt(Web.TouchableOpacity, 'TouchableOpacity', touchableProps);
