/*
 * Lays out the cancel and confirm buttons of a dialog in one row, with every font size and height
 * multiplied by the dialog's scale. It holds no state: `ConfirmCard` passes `isBusy` and both
 * handlers. While busy, both buttons are disabled and the confirm button shows a spinner.
 */
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { ConfirmModalOptions } from '@/services/overlays';
import { colors, radius } from '@/theme';
import { Button } from '../../buttons/Button';
import type { TextProps } from '../../Text';

interface ConfirmButtonsProps
  extends Pick<
    ConfirmModalOptions,
    | 'cancelButtonText'
    | 'hideCancelButton'
    | 'confirmButtonText'
    | 'confirmButtonStyle'
    | 'confirmButtonTextStyle'
  > {
  scale: number;
  isBusy: boolean;
  onCancelPress: () => void;
  onConfirmPress: () => void;
}

export function ConfirmButtons({ scale: s, isBusy, ...options }: ConfirmButtonsProps) {
  const button = [styles.button, { height: 48 * s, borderRadius: radius.$12 * s }];
  // The caller's style comes after the scaled defaults and can override them. Sizes in it are used
  // as given, without scaling.
  const label = (color: string, style?: StyleProp<TextStyle>): TextProps => ({
    weight: '500',
    numberOfLines: 1,
    style: [{ fontSize: 16 * s, lineHeight: 22 * s, color }, style],
  });
  return (
    <View style={[styles.row, { gap: 16 * s }]}>
      {!options.hideCancelButton && (
        <Button
          type="assistant"
          text={options.cancelButtonText ?? '取消'}
          textProps={label(colors.text)}
          disabled={isBusy}
          style={button}
          onPress={options.onCancelPress}
        />
      )}
      <Button
        type="primary"
        text={options.confirmButtonText ?? '确定'}
        textProps={label(colors.white, options.confirmButtonTextStyle)}
        LeftActionComponent={isBusy && <ActivityIndicator size="small" color={colors.white} />}
        disabled={isBusy}
        style={[button, options.confirmButtonStyle]}
        onPress={options.onConfirmPress}
      />
    </View>
  );
}

/**
 * Both buttons share the width equally. If the cancel button is hidden, the confirm button fills
 * the row.
 */
const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row' },
  button: { flex: 1, paddingHorizontal: 8 },
});
