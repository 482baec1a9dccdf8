import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Pressable, StyleSheet, useAnimatedValue, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { Button, type ButtonType, type IconProps } from '@/components';
import { clamp } from '@/services/clamp';
import { hapticLight } from '@/services/haptics';
import { colors } from '@/theme';

interface Action {
  text: string;
  type: ButtonType;
  /** Makes the action a round button without text. */
  icon?: IconProps['icon'];
  onPress(): void;
}

interface Props {
  actions: Action[];
  /** Called for a tap on the row, but not at the end of a swipe. */
  onPress?(): void;
  /** Closes the row when this changes. */
  closesOn?: number;
  children: ReactNode;
}

const ACTION_WIDTH = 64;
const ICON_ACTION_WIDTH = 48;
/** The row moves half as far as the finger. */
const FRICTION = 2;
const THRESHOLD = 40;
/** A released row is treated as if it kept its speed for this long. */
const FLING_SECONDS = 0.05;

const ActionButton = ({ text, icon, ...button }: Action) =>
  icon ? (
    <Button
      {...button}
      accessibilityLabel={text}
      iconProps={{ icon, size: 18, color: colors.white }}
      style={styles.round}
    />
  ) : (
    <Button {...button} text={text} textProps={{ size: '14' }} style={styles.action} />
  );

/** Row that reveals its actions when swiped to the left. */
export function SwipeRow({ actions, onPress, closesOn, children }: Props) {
  const width = actions.reduce(
    (sum, { icon }) => sum + (icon ? ICON_ACTION_WIDTH : ACTION_WIDTH),
    0,
  );
  const translateX = useAnimatedValue(0);
  const isOpen = useRef(false);
  const isDragged = useRef(false);

  function settle(travel: number) {
    const opens = isOpen.current ? travel <= THRESHOLD : travel < -THRESHOLD;
    if (opens && !isOpen.current) hapticLight();
    isOpen.current = opens;
    const toValue = opens ? -width : 0;
    Animated.spring(translateX, { toValue, bounciness: 0, useNativeDriver: true }).start();
    // After the click event that follows a mouse release, which must not reach the row.
    setTimeout(() => {
      isDragged.current = false;
    });
  }

  useEffect(() => {
    if (isOpen.current) settle(Number.POSITIVE_INFINITY);
  }, [closesOn]);

  const pan = usePanGesture({
    runOnJS: true,
    activeOffsetX: [-10, 10],
    failOffsetY: [-10, 10],
    enableTrackpadTwoFingerGesture: true,
    onActivate() {
      isDragged.current = true;
    },
    onUpdate({ translationX }) {
      const moved = (isOpen.current ? -width : 0) + translationX / FRICTION;
      translateX.setValue(clamp(moved, -width, 0));
    },
    onDeactivate: ({ translationX, velocityX }) =>
      settle((translationX + velocityX * FLING_SECONDS) / FRICTION),
  });

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View collapsable={false} style={styles.frame}>
        <Animated.View
          style={[styles.slider, { marginRight: -width, transform: [{ translateX }] }]}
        >
          <Pressable style={styles.content} onPress={() => isDragged.current || onPress?.()}>
            {children}
          </Pressable>
          {actions.map((action) => (
            <ActionButton key={action.text} {...action} />
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  slider: { flexDirection: 'row' },
  content: { flex: 1 },
  action: { width: ACTION_WIDTH },
  round: { alignSelf: 'center', width: 32, height: 32, marginHorizontal: 8, borderRadius: 16 },
});
