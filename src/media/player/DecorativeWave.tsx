import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DECORATIVE_WAVE_HEIGHTS, getDecorativeBarHeight } from './waveHeights';

const count = DECORATIVE_WAVE_HEIGHTS.length;
const heights = DECORATIVE_WAVE_HEIGHTS.map((_, i) => getDecorativeBarHeight(i));

export interface DecorativeWaveProps {
  /** What has been played, 0 to 1. */
  progress: number;
  style?: StyleProp<ViewStyle>;
}

export const DecorativeWave = ({ progress, style }: DecorativeWaveProps) => (
  <View pointerEvents="none" style={[styles.band, style]}>
    {heights.map((height, i) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
        key={i}
        style={[
          styles.bar,
          { height: `${height * 100}%` },
          i / count <= progress ? styles.played : styles.ahead,
        ]}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  band: { height: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  bar: { width: 2, borderRadius: 1 },
  played: { backgroundColor: '#3D8AFF' },
  ahead: { backgroundColor: 'rgba(61, 138, 255, 0.3)' },
});
