import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DECORATIVE_WAVE_HEIGHTS, getDecorativeBarHeight } from './waveHeights';

const usualHeights = DECORATIVE_WAVE_HEIGHTS.map((_, i) => getDecorativeBarHeight(i));

/** The blue of the bars, from 0 (invisible) to 1. */
export const waveColor = (opacity: number): string => `rgba(61, 138, 255, ${opacity})`;

export interface DecorativeWaveProps {
  /** What has been played, 0 to 1. */
  progress?: number;
  /** Of each bar, as a fraction of the band. */
  heights?: readonly number[];
  barWidth?: number;
  /** The colour of the bar at this fraction of the band, when `progress` alone does not tell it. */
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
    {heights.map((height, i) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
        key={i}
        style={{
          width: barWidth,
          height: `${height * 100}%`,
          borderRadius: barWidth / 2,
          backgroundColor: colorAt(i / heights.length),
        }}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  band: { height: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
