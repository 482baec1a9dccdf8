import { StyleSheet } from 'react-native';
import { PressableIcon } from '@/components';
import { colors } from '@/theme';

interface Props {
  /** Multiplies the sizes of the design. */
  scale: number;
  hitSlop?: number;
  onPress: () => void;
}

/** In the top right corner of a sheet. */
export const CloseCircle = ({ scale: k, ...rest }: Props) => (
  <PressableIcon
    {...rest}
    icon="close_1"
    size={9.18 * k}
    accessibilityLabel="关闭"
    containerStyle={[
      styles.circle,
      { top: 10 * k, right: 10 * k, width: 20 * k, height: 20 * k, borderRadius: 10 * k },
    ]}
  />
);

const styles = StyleSheet.create({
  circle: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
});
