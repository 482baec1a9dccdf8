import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { goBack } from '@/services/navigation';
import { spacing } from '@/theme';
import { IMG_BACK } from '@/theme/pictures';
import { ImageButton } from './ImageButton';

export interface LeaveButtonProps {
  style?: StyleProp<ViewStyle>;
  /** Return true to prevent the default navigation. */
  beforeBack?: () => unknown;
}

export const leave = (beforeBack: LeaveButtonProps['beforeBack']) => () => {
  if (beforeBack?.() !== true) goBack();
};

export const BackButton = ({ style, beforeBack }: LeaveButtonProps) => (
  <ImageButton
    source={IMG_BACK}
    accessibilityLabel="返回"
    hitSlop={{ top: 7, bottom: 7 }}
    onPress={leave(beforeBack)}
    imageStyle={styles.image}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({
  image: { width: 26 / 3, height: 16 },
  button: {
    height: 30,
    justifyContent: 'center',
    paddingLeft: spacing.$16,
    paddingRight: spacing.$8,
    // Cancels the header's margin, so that the touch area reaches the edge of the screen.
    marginLeft: -spacing.page,
  },
});
