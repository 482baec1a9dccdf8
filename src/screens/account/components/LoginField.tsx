/*
 * Lays out a numeric text input and optional children in one rounded row. The caller's props are
 * spread first, so the `inputMode`, placeholder colour and `style` set here win over them. The
 * input takes the spare width, and `minWidth: 0` lets it shrink in favour of the children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { colors, radius, spacing } from '@/theme';

/** A line for digits, with room for a button at its end. */
export const LoginField = ({ children, ...input }: TextInputProps & { children?: ReactNode }) => (
  <View style={styles.field}>
    <TextInput
      {...input}
      inputMode="numeric"
      placeholderTextColor={colors.textDim}
      style={styles.input}
    />
    {children}
  </View>
);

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
