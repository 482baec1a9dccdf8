/*
 * Stacks the optional parts of a dialog in a fixed order on one card: pictures first, then the
 * texts, the children and the close icon. A part whose prop is missing takes no room. The card
 * keeps no state and never closes itself; that is left to the handlers the caller passes. The
 * exported buttons go in as children, as the input dialog does with its pair.
 */
import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet } from 'react-native';
import { Button, type ButtonProps, CloseCircle, DialogCard, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';

interface Props {
  bannerImage?: ImageSourcePropType;
  /**
   * Replaces `BANNER_SIZE` as a whole instead of being merged with it, so it needs its own width
   * and height.
   */
  bannerImageStyle?: ImageStyle;
  /** Shown instead of a banner. */
  picture?: ReactNode;
  title?: string;
  description?: string;
  /** Without it, there is no close icon. */
  onClose?(): void;
  children?: ReactNode;
}

export const BANNER_SIZE = { width: 277, height: 96 };
export const TALL_BANNER_SIZE = { width: 277, height: 114 };

/** Card of a dialog that needs more than a question and two buttons. */
export function BannerDialog(props: Props) {
  const { bannerImage, bannerImageStyle = BANNER_SIZE, title, description, onClose } = props;
  return (
    <DialogCard>
      {bannerImage && <Image source={bannerImage} resizeMode="contain" style={bannerImageStyle} />}
      {props.picture}
      {!!title && <Text text={title} size="20" weight="500" style={styles.title} />}
      {!!description && <Text text={description} size="13" style={styles.description} />}
      {props.children}
      {onClose && <CloseCircle onPress={onClose} />}
    </DialogCard>
  );
}

/**
 * Props of the caller come after the defaults, so passing `textProps` drops the weight set here;
 * `InputModal` repeats it for that reason. `style` is merged instead.
 */
export const DialogButton = ({ style, ...button }: ButtonProps) => (
  <Button type="primary" textProps={{ weight: '500' }} {...button} style={[styles.button, style]} />
);

export const DialogLink = (button: ButtonProps) => (
  <Button type="text" hitSlop={8} textProps={{ size: '14', weight: '500' }} {...button} />
);

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  description: { textAlign: 'center', lineHeight: 20, color: colors.textDim },
  button: { alignSelf: 'stretch', height: 48, marginTop: spacing.$8, borderRadius: radius.$12 },
});
