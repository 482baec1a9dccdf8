/*
 * Draws a trim bar over a waveform whose heights are fixed and not measured from the sound. The
 * heights are computed once, when the module loads. Rendering only recolours them, from the same
 * times that are passed on to `TrimBar`.
 */
import { StyleSheet, View } from 'react-native';
import {
  DECORATIVE_WAVE_HEIGHTS,
  DecorativeWave,
  getDecorativeBarHeight,
  waveColor,
} from '@/media/player';
import { colors, radius } from '@/theme';
import { TrimBar, type TrimBarProps } from './TrimBar';
import { TRIM_HANDLE_WIDTH } from './TrimHandle';

// biome-ignore format: the numbers of one row
const HEIGHTS = [
  ...DECORATIVE_WAVE_HEIGHTS,
  0.55, 0.72, 0.38, 0.88, 0.48, 0.68, 0.42, 0.78, 0.52, 0.62,
].map((_, index, table) => getDecorativeBarHeight(index, table, 0.15));

type AudioTrimBarProps = Omit<TrimBarProps, 'children' | 'height'> & { backgroundColor?: string };

/** Trim bar for a sound, with a purely decorative waveform. */
export function AudioTrimBar({ backgroundColor = colors.track, ...bar }: AudioTrimBarProps) {
  // With a duration of 10000, a range of 2000 to 8000 and the playhead at 5000, place 0.1 is faint
  // (0.25), 0.4 counts as played (1) and 0.7 as still to come (0.5).
  const colorAt = (place: number) => {
    const time = place * bar.duration;
    if (time < bar.startTime || time > bar.endTime) return waveColor(0.25);
    return waveColor(time <= bar.currentTime ? 1 : 0.5);
  };
  return (
    <TrimBar {...bar} height={64}>
      <View style={[styles.track, { backgroundColor }]}>
        <DecorativeWave heights={HEIGHTS} barWidth={3} colorAt={colorAt} style={styles.wave} />
      </View>
    </TrimBar>
  );
}

const styles = StyleSheet.create({
  track: { flex: 1, paddingHorizontal: TRIM_HANDLE_WIDTH, borderRadius: radius.$8 },
  wave: { height: '100%', justifyContent: 'space-around' },
});
