/*
 * Translates the accessibility state and value of a view into ARIA attributes and passes its style
 * through `withShadow`.
 */
import type { ViewProps } from 'react-native';
import { withShadow } from './elevation.web';

type Aria = Partial<Record<`aria-${string}`, unknown>>;

function ariaState({ accessibilityState: state, accessibilityValue: value }: ViewProps): Aria {
  return {
    ...(state && {
      'aria-disabled': state.disabled,
      'aria-selected': state.selected,
      'aria-checked': state.checked,
      'aria-busy': state.busy,
      'aria-expanded': state.expanded,
    }),
    ...(value && {
      'aria-valuemin': value.min,
      'aria-valuemax': value.max,
      'aria-valuenow': value.now,
      'aria-valuetext': value.text,
    }),
  };
}

/** Converts props that React Native supports and react-native-web ignores. */
export function viewProps<P extends ViewProps>(props: P): P {
  const style = withShadow(props.style);
  if (!props.accessibilityState && !props.accessibilityValue) {
    // Hands back the same object when nothing needs converting, so no copy is made.
    return style === props.style ? props : { ...props, style };
  }
  // Explicit `aria-*` props come after the derived ones and so win over them.
  return { ...ariaState(props), ...props, style };
}
