/*
 * Builds a header with a back button on the left and a share button on the right. Going back is
 * fixed to the navigation service, while the caller supplies what sharing does.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { Header, PressableIcon } from '@/components';
import { goBack } from '@/services/navigation';
import { colors } from '@/theme';
import type { IconKey } from '@/theme/pictures';

/**
 * The inner arrow function drops the press event, so the handlers are called without arguments.
 */
const action = (icon: IconKey, label: string, onPress: () => void) => (
  <PressableIcon
    icon={icon}
    size={20}
    hitSlop={6}
    accessibilityLabel={label}
    containerStyle={styles.action}
    onPress={() => onPress()}
  />
);

/** Header over a cover, so each button has its own background. */
export const ShareHeader = (props: { onShare(): void; style?: StyleProp<ViewStyle> }) => (
  <Header
    containerStyle={props.style}
    LeftActionComponent={action('back_large', '返回', goBack)}
    RightActionComponent={action('share_2', '分享', props.onShare)}
  />
);

/**
 * The 20 wide icon with 6 of padding on both sides is 32 wide, so a radius of 16 makes a circle.
 */
const styles = StyleSheet.create({
  action: { padding: 6, borderRadius: 16, backgroundColor: colors.frosted },
});
