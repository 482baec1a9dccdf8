/*
 * Draws the two inputs of a `PhoneCodeForm`, with the button that asks for a code inside the
 * second one. The form owns the text and the countdown, so what appears in an input is what the
 * form's setters made of it.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { Button } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { PhoneCodeForm } from './PhoneCodeForm';

/**
 * Input for digits, with room for a button at its end. The form limits their number, because
 * `maxLength` would cut a pasted text before its spaces are removed.
 */
const Field = ({ children, ...input }: TextInputProps & { children?: ReactNode }) => (
  <View style={styles.field}>
    <TextInput
      {...input}
      inputMode="numeric"
      placeholderTextColor={colors.palette.neutral500}
      style={styles.input}
    />
    {children}
  </View>
);

interface Props {
  form: PhoneCodeForm;
  /**
   * Called instead of the form's own `sendCode`, so the parent decides what happens on a press.
   */
  onSendCode(): void;
}

/**
 * `observer` makes the countdown visible. After a code was sent, the button starts at 60s and
 * stays disabled until 0; a changed number has its own wait, so the label may change while typing.
 */
export const PhoneCodeFields = observer(({ form, onSendCode }: Props) => (
  <>
    <Field
      placeholder="请输入手机号"
      value={form.phone}
      autoComplete="tel"
      onChangeText={form.setPhone}
    />
    <Field
      placeholder="请输入验证码"
      value={form.code}
      autoComplete="sms-otp"
      onChangeText={form.setCode}
    >
      <Button
        type="text"
        text={form.secondsToWait ? `${form.secondsToWait}s 后重新获取` : '获取验证码'}
        textProps={{ size: '14' }}
        hitSlop={12}
        disabled={form.submission.isBusy || form.secondsToWait > 0}
        onPress={onSendCode}
      />
    </Field>
  </>
));

/**
 * `minWidth: 0` lets the input shrink in a browser, so that the button stays inside the field.
 */
const styles = StyleSheet.create({
  field: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$16,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: 16, color: colors.text },
});
