/*
 * Draws a search box around a text input whose text belongs to the parent: typing and the clear
 * button both go through `onChangeText`, and the display follows `value`. Submitting and
 * cancelling pass no arguments, so the parent uses the text it already holds. The clear button
 * appears only while there is text, and the cancel button only with a callback.
 */
import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { colors, radius, spacing } from '@/theme';
import { Button } from '../buttons/Button';
import { PressableIcon } from '../buttons/PressableIcon';
import { Icon } from '../Icon';
import { Divider } from '../layout/Divider';

export interface SearchFieldProps {
  /**
   * Must follow `onChangeText`; otherwise the input falls back to the old text.
   */
  value: string;
  placeholder: string;
  /** Called for every change; the clear button sends an empty string. */
  onChangeText(text: string): void;
  /** Called when the keyboard's search key is pressed. */
  onSubmit?(): void;
  /** Adds a "取消" button. */
  onCancel?(): void;
  /** Another element at the end of the field. */
  accessory?: ReactNode;
  /**
   * True unless set, so the field takes the focus as soon as it is mounted; pass `false` where it
   * is just one part of a page.
   */
  autoFocus?: boolean;
  /** Smaller and grey, for use on a white card. */
  compact?: boolean;
  /**
   * Applied last, over the normal and compact styles of the outer view.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Points to the inner `TextInput`, so a parent can call `focus()` or `blur()`.
   */
  ref?: Ref<TextInput>;
}

export function SearchField(props: SearchFieldProps) {
  const { value, onChangeText, onSubmit, onCancel, compact, autoFocus = true } = props;
  return (
    <View style={[styles.field, compact && styles.compact, props.style]}>
      <Icon icon="search_2" size={14} color={colors.textDim} />
      <TextInput
        ref={props.ref}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={() => onSubmit?.()}
        placeholder={props.placeholder}
        placeholderTextColor={colors.palette.neutral500}
        cursorColor={colors.tint}
        returnKeyType="search"
        autoFocus={autoFocus}
        style={[styles.input, compact && styles.compactInput]}
      />
      {!!value && (
        <PressableIcon
          icon="close_1"
          size={8}
          color={colors.textDim}
          hitSlop={8}
          accessibilityLabel="清空"
          containerStyle={styles.clear}
          onPress={() => onChangeText('')}
        />
      )}
      {props.accessory}
      {onCancel && (
        <>
          <Divider vertical margin={0} height={compact ? 12 : 22} />
          <Button
            type="text"
            text="取消"
            textProps={{ size: compact ? '13' : '14', weight: '500' }}
            style={styles.cancel}
            onPress={() => onCancel()}
          />
        </>
      )}
    </View>
  );
}

/**
 * `minWidth: 0` lets the input shrink below a browser's default input width, so that the buttons
 * beside it stay inside the field. `paddingVertical: 0` removes the padding that Android adds to
 * text inputs, which could cut off text at the compact height of 32. The compact styles come
 * second in their arrays and override only what they name.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    paddingLeft: spacing.$12,
    paddingRight: spacing.$4,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  compact: { height: 32, borderRadius: radius.$8, backgroundColor: colors.fill },
  input: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingVertical: 0,
    paddingHorizontal: spacing.$8,
    fontSize: 14,
    color: colors.text,
  },
  compactInput: { fontSize: 13 },
  clear: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: spacing.$10,
    borderRadius: 8,
    backgroundColor: colors.border,
  },
  cancel: { width: 52, height: 32 },
});
