/*
 * Provides the parts of the link input card: the frame, the face of an empty card, the text box,
 * and the footer with its small buttons. The card's height is fixed, so the tip and the text box
 * use flex to fill what the button or the footer leaves over. No part keeps state; texts and
 * handlers come in through props.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { Button, type ButtonProps, RichText } from '@/components';
import { platformSizes } from '@/screens/download';
import { colors, radius, scale, spacing } from '@/theme';

/** The white card that takes a link. */
export const InputCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

interface EmptyFaceProps {
  tip: string;
  buttonText: string;
  onPress: () => void;
}

export const EmptyFace = ({ tip, buttonText, onPress }: EmptyFaceProps) => (
  <>
    <View style={styles.tip}>
      <RichText text={tip} textStyle={styles.tipText} />
    </View>
    <Button
      type="secondary"
      text={buttonText}
      textProps={{ size: '16', weight: '600' }}
      iconProps={{ icon: 'link_6', size: 18 }}
      radius={radius.$12}
      style={{ height: platformSizes.sourceParsePrimaryActionHeight }}
      onPress={onPress}
    />
  </>
);

/**
 * The fixed props follow the spread and therefore win over the caller's. This includes `style`, so
 * a style passed in has no effect.
 */
export const LinkTextBox = (props: TextInputProps & { ref?: Ref<TextInput> }) => (
  <TextInput
    {...props}
    multiline
    numberOfLines={3}
    textAlignVertical="top"
    placeholderTextColor={colors.textDim}
    cursorColor={colors.tint}
    selectionColor={colors.tint}
    style={styles.box}
  />
);

export const FooterRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.footer}>{children}</View>
);

const { iconSize, textSize } = platformSizes.sourceParseInputFooter;

type FooterButtonProps = Pick<ButtonProps, 'type' | 'text' | 'onPress' | 'style'> & {
  icon: 'delete_gray' | 'link_add' | 'link_6';
};

/**
 * Here the caller's style comes last in the array, so it can override the shared height and
 * padding, while the sizes of text and icon stay the same for all footer buttons.
 */
export const FooterButton = ({ icon, style, ...rest }: FooterButtonProps) => (
  <Button
    {...rest}
    textProps={{ size: textSize, weight: '500' }}
    iconProps={{ icon, size: iconSize }}
    radius={radius.$8}
    style={[styles.small, style]}
  />
);

const styles = StyleSheet.create({
  card: {
    height: 156 * scale,
    padding: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  tip: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  tipText: { textAlign: 'center', lineHeight: 20, color: colors.text },
  box: {
    ...platformSizes.sourceParseSingleInputArea,
    flex: 1,
    padding: 0,
    color: colors.text,
  },
  footer: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8, marginTop: spacing.$8 },
  small: { height: 30, paddingHorizontal: spacing.$10 },
});
