/*
 * Animates an icon along a curve from a start point to a target, then hides it. One effect fixes
 * the path once the icon is visible and both points are known. Setting the path triggers the
 * second effect, which starts the animations and a timer of equal length. When the timer fires,
 * the path is cleared and visibility is switched off, which makes room for the next flight.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, useAnimatedValue } from 'react-native';
import type { Point } from '@/screens/download';
import { IMG_DOWNLOAD_ANIM_ICON } from '@/theme/pictures';
import { DOWNLOAD_ADD_ANIM_DURATION, SourceParseController } from '../stores/SourceParseController';

const SIZE = 40;

interface Props {
  visible?: boolean;
  setVisible?: (isVisible: boolean) => void;
  startPosition?: Point | null;
  targetPosition?: Point | null;
}

/** From above the finger to below the button, so that neither covers the icon. */
const pathOf = (start: Point, target: Point) => ({
  from: { x: start.x, y: start.y - 30 },
  to: { x: target.x, y: target.y + 40 },
});

/**
 * Icon that flies from the tap to the download manager. Without props, `SourceParseController`
 * controls it.
 */
export const DownloadAddAnim = observer((props: Props) => {
  const controller = SourceParseController.shared();
  const { visible = controller.isDownloadAddAnimVisible } = props;
  const { setVisible = controller.setDownloadAddAnimVisible } = props;
  // Defaults replace only undefined, so a position passed as null stays null and holds the flight
  // back.
  const { startPosition: start = controller.startAnimPosition } = props;
  const { targetPosition: target = controller.targetAnimPosition } = props;
  // Kept in a ref because it must block a second start at once, without waiting for a render.
  // Points that change during a flight are ignored.
  const isFlying = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [path, setPath] = useState<ReturnType<typeof pathOf>>();
  const across = useAnimatedValue(0);
  const up = useAnimatedValue(0);
  const shrinking = useAnimatedValue(0);

  useEffect(() => {
    if (!visible || isFlying.current || !start || !target) return;
    isFlying.current = true;
    setPath(pathOf(start, target));
  }, [visible, start, target]);

  useEffect(() => {
    if (!path) return;
    const fly = (value: Animated.Value, easing: (part: number) => number) => {
      // The animated values outlive a flight and end at 1, so without this reset the next icon
      // would begin at its target.
      value.setValue(0);
      return Animated.timing(value, {
        toValue: 1,
        duration: DOWNLOAD_ADD_ANIM_DURATION,
        easing,
        useNativeDriver: true,
      });
    };
    // Sideways motion is even while the vertical motion is fastest at the start, which bends the
    // path.
    Animated.parallel([
      fly(across, Easing.linear),
      fly(up, Easing.bezier(0.1, 0.6, 0.3, 1)),
      fly(shrinking, Easing.bezier(0.42, 0, 1, 1)),
    ]).start();
    timer.current = setTimeout(() => {
      isFlying.current = false;
      setPath(undefined);
      setVisible(false);
    }, DOWNLOAD_ADD_ANIM_DURATION);
  }, [path]);

  // Stops the timer on unmount, so that it can't change state afterwards.
  useEffect(() => () => clearTimeout(timer.current), []);

  if (!path) return null;
  const { from, to } = path;
  // A tap at (100, 500) and a target at (300, 40) give a path from (100, 470) to (300, 80). The
  // icon is then placed at left 80, top 450, and moves by 200 and -390 while shrinking from 40 to
  // 8.
  const between = (value: Animated.Value, outputRange: [number, number]) =>
    value.interpolate({ inputRange: [0, 1], outputRange });
  return (
    <Animated.Image
      source={IMG_DOWNLOAD_ANIM_ICON}
      resizeMode="contain"
      testID="download-flight"
      style={[
        styles.icon,
        { left: from.x - SIZE / 2, top: from.y - SIZE / 2 },
        {
          transform: [
            { translateX: between(across, [0, to.x - from.x]) },
            { translateY: between(up, [0, to.y - from.y]) },
            { scale: between(shrinking, [1, 0.2]) },
          ],
        },
      ]}
    />
  );
});

const styles = StyleSheet.create({
  icon: { position: 'absolute', zIndex: 999, width: SIZE, height: SIZE, pointerEvents: 'none' },
});
