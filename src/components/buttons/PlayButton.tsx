/*
 * Draws a round play and pause button over a disc that turns while playing. The component doesn't
 * store whether it is paused: a press only reports the opposite value, and the icon, label and
 * rotation follow once the owner passes it back as `paused`.
 */
import { useEffect, useRef } from 'react';
import {
  Animated,
  Easing,
  Image,
  StyleSheet,
  TouchableOpacity,
  useAnimatedValue,
  View,
} from 'react-native';
import { IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT } from '@/theme/pictures';
import { Icon } from '../Icon';

export interface PlayButtonProps {
  /**
   * Diameter of the button and the disc; the icon in the middle stays at 30.
   */
  size?: number;
  /** URL of the picture on the rotating disc. */
  poster?: string | null;
  paused?: boolean;
  /** Receives the new value of `paused`. */
  onPress?: (paused: boolean) => void;
}

const turnMs = 8000;

/** Counts rotations while `isTurning`, and keeps its position when stopped. */
function useTurning(isTurning: boolean): Animated.Value {
  const turned = useAnimatedValue(0);
  // Fraction of a turn at which the disc last stopped. It is a ref because changing it needs no
  // render.
  const held = useRef(0);
  useEffect(() => {
    if (!isTurning) return;
    // Each run animates from 0 to 1 again and the offset adds the old position, so the disc goes
    // on from where it stood.
    turned.setOffset(held.current);
    turned.setValue(0);
    // `isInteraction` is off because an endless loop would otherwise hold back work that waits for
    // interactions to finish.
    const options = { toValue: 1, duration: turnMs, easing: Easing.linear, isInteraction: false };
    Animated.loop(Animated.timing(turned, { ...options, useNativeDriver: true })).start();
    return () =>
      turned.stopAnimation((value) => {
        // The value includes the offset: stopping at 0.5 after an offset of 0.75 gives 1.25, which
        // is kept as 0.25.
        held.current = value % 1;
      });
  }, [isTurning]);
  return turned;
}

export function PlayButton({ size = 54, poster, paused = false, onPress }: PlayButtonProps) {
  const turned = useTurning(!paused);
  const round = { width: size, height: size, borderRadius: size / 2 };
  // Offset and value together can pass 1; interpolation extends beyond its range by default, so
  // 1.25 becomes 450 degrees, which looks the same as 90.
  const rotate = turned.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={paused ? '播放' : '暂停'}
      activeOpacity={0.5}
      onPress={() => onPress?.(!paused)}
      style={[styles.button, round]}
    >
      <Animated.View style={[styles.disc, round, { transform: [{ rotate }] }]}>
        <Image
          source={poster ? { uri: poster } : IMG_TEXT_PARSE_SOURCE_POSTER_DEFAULT}
          resizeMode="cover"
          style={styles.poster}
        />
        <View style={styles.overlay} />
      </Animated.View>
      <Icon icon={paused ? 'play_3' : 'pause_1'} size={30} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  disc: { position: 'absolute', overflow: 'hidden' },
  poster: { width: '100%', height: '100%' },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: '#5B87C991' },
});
