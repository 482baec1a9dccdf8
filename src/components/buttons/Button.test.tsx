/*
 * Checks `Button` and `Switch` together, as both should vibrate and report a press, but neither
 * while disabled.
 */
import { cleanup, fireEvent, render } from '@testing-library/react';
import { Vibration } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import { Switch } from '../controls/Switch';
import { Button } from './Button';

afterEach(cleanup);

it('vibrates and reports a press only while enabled', () => {
  const felt = vi.spyOn(Vibration, 'vibrate').mockImplementation(() => {});
  const pressed = vi.fn();
  const drawn = (disabled: boolean) => (
    <>
      <Button text="保存" enableHaptics disabled={disabled} onPress={() => pressed('button')} />
      <Switch
        accessibilityLabel="提醒"
        value
        disabled={disabled}
        onValueChange={(value) => pressed(value)}
      />
    </>
  );
  // Starts disabled, so any call recorded before the rerender is an error.
  const { getByRole, rerender } = render(drawn(true));
  const pressBoth = () => {
    fireEvent.click(getByRole('button'));
    fireEvent.click(getByRole('switch'));
  };
  pressBoth();
  // Joins the calls of both mocks into one list, which is empty only if neither was called.
  expect([felt, pressed].flatMap(({ mock }) => mock.calls)).toEqual([]);
  rerender(drawn(false));
  pressBoth();
  // The switch is drawn with `value` true, so a click reports false.
  expect(pressed.mock.calls).toEqual([['button'], [false]]);
  // One vibration comes from each control.
  expect(felt).toHaveBeenCalledTimes(2);
});
