/*
 * Shows a notification banner in a "notice" layer, slides it in and out, and runs its actions on a
 * tap. Two independent timers control its life: one inside the component starts the exit
 * animation, and one in `showInnerPush` removes the layer. Both take the duration from `lifeOf`,
 * so they must keep using the same `detail`.
 */
import { useEffect, useState } from 'react';
import {
  Animated,
  Easing,
  Image,
  Pressable,
  StyleSheet,
  useAnimatedValue,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DeepLinkControllerStatic } from '@/services/deepLinks';
import { colors, scale as s } from '@/theme';
import { Text } from '../../Text';
import { closeLayer, openLayer } from '../layers';
import type { InnerPushDetail } from './InnerPushDetail';

/**
 * Used for the card's height as well as for the distance it slides, so that the banner is fully
 * hidden at the start and the end.
 */
const HEIGHT = 72 * s;
const SLIDE_MS = 200;
/** The exit animation starts this long before the banner is removed. */
const LEAVE_BEFORE_MS = 400;

/**
 * Converts seconds to milliseconds. With the default of 5, the exit starts at 4600 ms, ends at
 * about 4800 ms, and the layer is removed at 5000 ms.
 */
const lifeOf = ({ show_time }: InnerPushDetail): number => (show_time ?? 5) * 1000;

/** A notification banner that slides in from the top. */
export function InnerPush({ detail }: { detail: InnerPushDetail }) {
  // Keeps a distance from the edge on screens without a status bar.
  const top = Math.max(useSafeAreaInsets().top, 8 * s);
  // Never set back: after the first tap, the card stays disabled until its layer is removed.
  const [isPressed, setPressed] = useState(false);
  // The view is laid out at `top`, so this offset puts its lower edge exactly at the screen's
  // edge: with a `top` of 44 and a height of 72, 44 + 72 - 116 = 0.
  const place = useAnimatedValue(-(top + HEIGHT));
  // The native driver can animate transforms but not layout properties, which is why the banner
  // moves by `translateY` and keeps `top` fixed.
  const slideTo = (toValue: number) =>
    Animated.timing(place, {
      toValue,
      duration: SLIDE_MS,
      easing: Easing.out(Easing.ease),
      useNativeDriver: true,
    }).start();
  const leave = () => slideTo(-(top + HEIGHT));

  // Runs once per banner. The cleanup stops the exit timer if the layer goes away earlier.
  useEffect(() => {
    slideTo(0);
    const timer = setTimeout(leave, lifeOf(detail) - LEAVE_BEFORE_MS);
    return () => clearTimeout(timer);
  }, []);

  function press() {
    setPressed(true);
    DeepLinkControllerStatic.doActions(detail.dp_actions);
    // Slides out at once, but the layer stays open until its timer in `showInnerPush` fires. The
    // exit timer then only animates to the place already reached.
    leave();
  }

  return (
    <Animated.View style={[styles.place, { top, transform: [{ translateY: place }] }]}>
      <Pressable
        accessibilityRole="button"
        disabled={isPressed}
        style={styles.card}
        onPress={press}
      >
        {!!detail.icon && <Image source={{ uri: detail.icon }} style={styles.icon} />}
        <View style={styles.texts}>
          <Text text={detail.title} weight="500" numberOfLines={1} style={styles.title} />
          <Text text={detail.des} weight="500" numberOfLines={1} style={styles.description} />
        </View>
        {!!detail.button_text && (
          <View style={styles.button}>
            <Text
              text={detail.button_text}
              weight="500"
              numberOfLines={1}
              style={styles.buttonText}
            />
          </View>
        )}
      </Pressable>
    </Animated.View>
  );
}

/** Shows a banner above those that are already open; each closes after its own time. */
export function showInnerPush(detail: InnerPushDetail): void {
  const layer = openLayer('notice', <InnerPush detail={detail} />);
  setTimeout(() => closeLayer(layer), lifeOf(detail));
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 12 * s, right: 12 * s },
  card: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12 * s,
    borderRadius: 16 * s,
    backgroundColor: colors.white,
    boxShadow: '0px 4px 16px 0px rgba(0, 0, 0, 0.12)',
  },
  icon: { width: 40 * s, height: 40 * s, borderRadius: 20 * s, marginRight: 12 * s },
  texts: { flex: 1, gap: 4 * s },
  title: { fontSize: 15 * s, lineHeight: 20 * s },
  description: { fontSize: 12 * s, lineHeight: 16 * s, color: colors.textDim },
  button: {
    maxWidth: 120 * s,
    height: 32 * s,
    marginLeft: 12 * s,
    paddingHorizontal: 14 * s,
    justifyContent: 'center',
    borderRadius: 16 * s,
    backgroundColor: colors.tint10,
  },
  buttonText: { fontSize: 14 * s, lineHeight: 18 * s, color: colors.tint },
});
