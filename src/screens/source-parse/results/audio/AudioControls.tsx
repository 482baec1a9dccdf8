/*
 * Draws the controls of an audio player: an optional poster, a play button over a dimmed layer,
 * and a blurred seek bar at the bottom. It holds no playback state: position and pause come in as
 * props, and taps and seeks go out through callbacks. Later siblings lie on top, so the bar stays
 * reachable above the dimmed layer that covers the whole area.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { PressableIcon } from '@/components';
import { SeekBar } from '@/media/player';
import { BlurView } from '@/platform/views';
import { colors, radius, spacing } from '@/theme';

export interface AudioControlsProps {
  poster?: ImageSourcePropType;
  paused: boolean;
  /** In seconds, like `duration`. */
  currentTime: number;
  duration: number;
  onTogglePlay(): void;

  /**
   * Called with the chosen position when a slide ends. The seek bar reports a list of values, of
   * which the first is used, or 0 if the list is empty.
   */
  onSlidingComplete(seconds: number): void;
}

export const AudioControls = (props: AudioControlsProps) => {
  const { poster, paused, currentTime, duration } = props;
  return (
    <View style={StyleSheet.absoluteFill}>
      {poster && <Image source={poster} resizeMode="cover" style={styles.poster} />}
      <View style={styles.overlay}>
        <PressableIcon
          icon={paused ? 'play_3' : 'pause_1'}
          size={24}
          accessibilityLabel={paused ? '播放' : '暂停'}
          onPress={props.onTogglePlay}
          containerStyle={styles.button}
        />
      </View>
      <BlurView type="dark" style={styles.bar}>
        <SeekBar
          isLight
          position={currentTime}
          duration={duration}
          onSlidingComplete={([seconds = 0]) => props.onSlidingComplete(seconds)}
        />
      </BlurView>
    </View>
  );
};

/**
 * A radius of 28 is half of the button's 56, which makes it a circle. The bar hides its overflow
 * so that the blur keeps to the rounded corners.
 */
const styles = StyleSheet.create({
  poster: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.palette.overlay20,
  },
  button: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: colors.palette.overlay58,
  },
  bar: {
    position: 'absolute',
    left: 12,
    right: 12,
    bottom: 12,
    overflow: 'hidden',
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$12,
  },
});
