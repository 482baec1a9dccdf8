/*
 * Draws the buttons of the tab bar from the props that React Navigation passes in. The default
 * button shows the icon and label it receives as children, while the middle one ignores them and
 * draws a fixed picture. Both take their accessibility values from `accessibilityOf`.
 */
import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import { Image, Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import { IMG_TABBAR_SOURCE } from '@/theme/pictures';

const accessibilityOf = (props: BottomTabBarButtonProps) => ({
  accessibilityRole: props.role === 'tab' ? ('tab' as const) : ('button' as const),
  accessibilityLabel: props['aria-label'],
  accessibilityLargeContentTitle: props.accessibilityLargeContentTitle,
  accessibilityState: { disabled: !!props.disabled, selected: !!props['aria-selected'] },
});

/**
 * The navigator's props may hold null, which is turned into undefined for the touchable.
 */
const handlersOf = ({ onPress, onLongPress, onPressIn, onPressOut }: BottomTabBarButtonProps) => ({
  onPress: onPress ?? undefined,
  onLongPress: onLongPress ?? undefined,
  onPressIn: onPressIn ?? undefined,
  onPressOut: onPressOut ?? undefined,
});

/**
 * `styles.item` comes last, so its width, padding and alignment win over the navigator's style.
 */
export const DefaultTabBarButton = (props: BottomTabBarButtonProps) => (
  <TouchableOpacity
    {...accessibilityOf(props)}
    {...handlersOf(props)}
    activeOpacity={0.8}
    disabled={props.disabled ?? undefined}
    testID={props.testID}
    style={[props.style, styles.item]}
  >
    {props.children}
  </TouchableOpacity>
);

/**
 * The button does not centre its content vertically, so the margin places the picture 8 below the
 * top edge.
 */
const SourceTabBarIcon = () => (
  <View style={styles.lowered}>
    <Image source={IMG_TABBAR_SOURCE} style={styles.picture} />
  </View>
);

/** Tab button in the middle, with a picture instead of an icon and a label. */
export const SourceTabBarButton = (props: BottomTabBarButtonProps) => (
  <Pressable
    {...accessibilityOf(props)}
    accessibilityLabel="素材提取"
    onPress={props.onPress}
    style={styles.source}
  >
    <SourceTabBarIcon />
  </Pressable>
);

const styles = StyleSheet.create({
  item: { width: '100%', padding: 0, alignItems: 'center', justifyContent: 'center' },
  source: { height: '100%', padding: 0, alignItems: 'center' },
  lowered: { marginTop: 8 },
  picture: { width: 75, height: 39 },
});
