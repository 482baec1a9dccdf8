import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DECORATIVE_WAVE_HEIGHTS, getDecorativeBarHeight } from './waveHeights';

const usualHeights = DECORATIVE_WAVE_HEIGHTS.map((_, index) => getDecorativeBarHeight(index));

/** Blue colour of the bars; `opacity` from 0 to 1. */
export const waveColor = (opacity: number): string => `rgba(61, 138, 255, ${opacity})`;

export interface DecorativeWaveProps {
  /** Fraction that has been played, from 0 to 1. */
  progress?: number;
  /** Height of each bar, as a fraction of the total height. */
  heights?: readonly number[];
  barWidth?: number;
  /** Returns the colour of the bar at this position (0 to 1), instead of the one for `progress`. */
  colorAt?(place: number): string;
  style?: StyleProp<ViewStyle>;
}

export const DecorativeWave = ({
  progress = 0,
  heights = usualHeights,
  barWidth = 2,
  colorAt = (place) => waveColor(place <= progress ? 1 : 0.3),
  style,
}: DecorativeWaveProps) => (
  <View pointerEvents="none" style={[styles.band, style]}>
    {heights.map((height, index) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
        key={index}
        style={{
          width: barWidth,
          height: `${height * 100}%`,
          borderRadius: barWidth / 2,
          backgroundColor: colorAt(index / heights.length),
        }}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  band: { height: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
