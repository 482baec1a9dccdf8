/*
 * Stacks the buttons that the server describes and runs a button's deep link actions when it is
 * pressed. `lookOf` turns the server's colours or style into props of `Button`, to which the
 * component adds the text colour and scaled sizes.
 */
import { View } from 'react-native';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { colors, spacing } from '@/theme';
import { Button, type ButtonProps } from '../../buttons/Button';
import type { RichDialogButton } from './details';

interface RichDialogButtonsProps {
  buttons: RichDialogButton[];
  scale: number;
  onDismiss: () => void;
}

/** Colours from the server override those of the button type. */
function lookOf({ style, button_colors }: RichDialogButton): ButtonProps {
  const fills = button_colors ?? [];
  // Two or more colours become a gradient, one a plain background. In both cases no `type` is
  // passed, so the server's `style` then affects just the text colour.
  if (fills.length > 1) return { gradientColors: fills };
  if (fills.length === 1) return { style: { backgroundColor: fills[0] } };
  return { type: style === 'secondary' ? 'secondary' : 'primary-linear-gradient' };
}

export function RichDialogButtons({ buttons, scale: s, onDismiss }: RichDialogButtonsProps) {
  function press({ dp_actions, dismiss_on_press }: RichDialogButton) {
    DeepLinkControllerStatic.doActions(dp_actions);
    // Only an explicit false keeps the dialog open; a missing value dismisses it, after the
    // actions have been started.
    if (dismiss_on_press !== false) onDismiss();
  }

  return (
    <View style={{ alignSelf: 'stretch', gap: spacing.$12 * s }}>
      {buttons.map((button, index) => {
        // Taken out of the spread because the `style` prop below would replace it. It goes last in
        // that array so that the server's background wins.
        const { style, ...look } = lookOf(button);
        const color =
          button.text_color || (button.style === 'secondary' ? undefined : colors.white);
        return (
          <Button
            // biome-ignore lint/suspicious/noArrayIndexKey: the buttons of one dialog never change.
            key={index}
            {...look}
            text={button.text}
            textProps={{
              weight: '600',
              style: [
                { fontSize: 16 * s, lineHeight: 22 * s, textAlign: 'center' },
                !!color && { color },
              ],
            }}
            style={[{ minHeight: 48 * s, paddingHorizontal: 12 * s, borderRadius: 12 * s }, style]}
            onPress={() => press(button)}
          />
        );
      })}
    </View>
  );
}
