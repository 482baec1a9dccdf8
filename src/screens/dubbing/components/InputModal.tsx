/*
 * Asks for one line of text in a dialog above the app. `showInputModal` mounts it as an overlay
 * and returns the function that closes it. The typed text is kept in the component's state until
 * it is confirmed. Cancelling closes the dialog, but confirming just hands the text over, so the
 * caller can refuse it and keep the dialog open.
 */
import { type ComponentProps, useState } from 'react';
import {
  type InputModeOptions,
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Modal, showOverlayModal } from '@/components';
import type { Close } from '@/services/overlays';
import { $styles, colors, radius, spacing } from '@/theme';
import { BannerDialog, DialogButton } from './BannerDialog';

type Card = ComponentProps<typeof BannerDialog>;

interface InputModalOptions
  extends Pick<Card, 'bannerImage' | 'bannerImageStyle' | 'title' | 'description'> {
  /**
   * Text to start with, read on the first render. The limits aren't applied to it, just to what is
   * typed.
   */
  value?: string;
  placeholder?: string;
  inputMode?: InputModeOptions;
  /** A typed number outside of the range is clamped. */
  min?: number;
  max?: number;
  confirmButtonText?: string;
  confirmButtonStyle?: StyleProp<ViewStyle>;
  confirmButtonTextStyle?: StyleProp<TextStyle>;
  /** Doesn't close the dialog. The caller does, when the text is valid. */
  onConfirm?(text: string): void;
  cancelButtonText?: string;
  hideCancelButton?: boolean;
  onCancel?(): void;
}

function InputModal({ close, ...options }: InputModalOptions & { close: Close }) {
  // Infinite defaults make both comparisons in `type` false for finite numbers, so a missing limit
  // needs no check of its own.
  const { min = Number.NEGATIVE_INFINITY, max = Number.POSITIVE_INFINITY } = options;
  const [text, setText] = useState(options.value ?? '');

  // Clamps at each change, not on confirming. With a `max` of 100, typing 250 passes through "2"
  // and "25" and ends as "100". A number within the range keeps its typed form, such as "1.0".
  // Text that isn't a number becomes NaN, which is neither below nor above a limit, so it is kept
  // as well.
  function type(typed: string) {
    if (Number(typed) < min) setText(String(min));
    else setText(Number(typed) > max ? String(max) : typed);
  }
  // Also runs when the modal reports an error. The dialog is closed before the caller is told.
  function cancel() {
    Keyboard.dismiss();
    close();
    options.onCancel?.();
  }
  // Shared by the button and the submit key of the keyboard.
  function confirm() {
    Keyboard.dismiss();
    options.onConfirm?.(text);
  }

  return (
    <Modal isVisible onError={cancel}>
      <BannerDialog {...options}>
        <TextInput
          autoFocus
          value={text}
          placeholder={options.placeholder}
          placeholderTextColor="#B5B5B5"
          inputMode={options.inputMode}
          onChangeText={type}
          onSubmitEditing={confirm}
          style={styles.field}
        />
        <View style={styles.buttons}>
          {!options.hideCancelButton && (
            <DialogButton
              type="assistant"
              text={options.cancelButtonText ?? '取消'}
              style={$styles.flex1}
              onPress={cancel}
            />
          )}
          <DialogButton
            text={options.confirmButtonText ?? '确定'}
            textProps={{ weight: '500', style: options.confirmButtonTextStyle }}
            style={[$styles.flex1, options.confirmButtonStyle]}
            onPress={confirm}
          />
        </View>
      </BannerDialog>
    </Modal>
  );
}

export const showInputModal = (options: InputModalOptions): Close =>
  showOverlayModal((close) => <InputModal {...options} close={close} />);

const styles = StyleSheet.create({
  field: {
    alignSelf: 'stretch',
    height: 48,
    paddingHorizontal: spacing.$14,
    borderRadius: radius.$12,
    fontSize: 15,
    color: colors.text,
    backgroundColor: colors.palette.neutral150,
  },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.$16 },
});
