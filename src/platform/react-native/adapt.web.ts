import { type ComponentType, forwardRef, memo, type ReactNode, type Ref } from 'react';

type Render<P> = (props: P, ref: Ref<unknown>) => ReactNode;

/** Returns the render function of a react-native-web component. */
export const renderOf = <P>(Base: ComponentType<P>): Render<P> => {
  const { render, type } = Base as unknown as { render?: Render<P>; type?: { render: Render<P> } };
  return render ?? type!.render;
};

/**
 * Wraps a component to rewrite its props. Calls its render function directly, so the tree gets no
 * deeper.
 */
export function adapt<P extends object>(
  Base: ComponentType<P>,
  name: string,
  rewrite: (props: P) => P,
): ComponentType<P> {
  const draw = renderOf(Base);
  const Adapted = forwardRef<unknown, P>((props, ref) => draw(rewrite(props as P), ref));
  Adapted.displayName = name;
  return ('type' in Base ? memo(Adapted) : Adapted) as unknown as ComponentType<P>;
}
