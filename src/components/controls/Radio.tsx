/*
 * Draws a checkbox icon and reports the opposite of `checked` when pressed, leaving the new state
 * to the parent.
 */
import { PressableIcon, type PressableIconProps } from '../buttons/PressableIcon';

export interface RadioProps extends Omit<PressableIconProps, 'icon' | 'onPress'> {
  checked?: boolean;
  /** Only some of the items that this represents are checked. */
  indeterminate?: boolean;
  onChange?: (checked: boolean) => void;
}

export function Radio({ checked, indeterminate, size = 22, onChange, ...rest }: RadioProps) {
  // `indeterminate` takes precedence over this mark, but a press still reports `!checked`, which
  // is `true` when `checked` is unset.
  const mark = checked ? 'check_blue' : 'uncheck';
  return (
    <PressableIcon
      accessibilityRole="checkbox"
      accessibilityState={{ checked: indeterminate ? 'mixed' : !!checked }}
      hitSlop={8}
      {...rest}
      icon={indeterminate ? 'check_indeterminate' : mark}
      size={size}
      onPress={() => onChange?.(!checked)}
    />
  );
}
