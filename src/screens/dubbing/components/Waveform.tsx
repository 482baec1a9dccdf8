/*
 * Reads the loudness peaks of a sound file and draws them as bars, with the played part in full
 * colour. `usePeaks` supplies the list, and `Waveform` measures its own width, merges the peaks
 * into as many bars as fit and splits these at `progress`.
 */
import { useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { readPeaks } from '@/media';
import { colors } from '@/theme';

const BAR = 2;
const GAP = 2;
/** More than the bars that fit on any screen. */
const PEAK_COUNT = 400;

/**
 * Returns undefined while reading. Returns an empty list, rendered as a flat line, if that fails.
 */
export function usePeaks(path: string | undefined): number[] | undefined {
  // Keeps the path beside its peaks, so that the render right after a change of path returns
  // undefined and not the previous file's peaks.
  const [read, setRead] = useState<{ path: string; peaks: number[] }>();
  useEffect(() => {
    if (!path) return;
    const reading = new AbortController();
    const { signal } = reading;
    void readPeaks(path, PEAK_COUNT, { signal })
      .catch(() => [])
      .then((peaks) => signal.aborted || setRead({ path, peaks }));
    return () => reading.abort();
  }, [path]);
  return read && read.path === path ? read.peaks : undefined;
}

interface Props {
  peaks: number[];
  /** Fraction that has been played, from 0 to 1. */
  progress: number;
  height: number;
  style?: StyleProp<ViewStyle>;
}

export function Waveform({ peaks, progress, height, style }: Props) {
  const [width, setWidth] = useState(0);
  // Zero until the first layout, so nothing is drawn and the division by `count` below is never
  // reached.
  const count = Math.floor(width / (BAR + GAP));
  const bars = Array.from({ length: count }, (_, index) => {
    const step = peaks.length / count;
    // Takes the loudest peak of the bar's share. With 400 peaks and 87 bars the step is about 4.6,
    // so bar 0 covers peaks 0 to 4 and bar 1 covers 4 to 9. Rounding outwards skips no peak and
    // leaves no share empty unless the list is. The leading 0 covers an empty list.
    const peak = Math.max(
      0,
      ...peaks.slice(Math.floor(index * step), Math.ceil((index + 1) * step)),
    );
    // The round caps add `BAR` to the length. At height 40 a peak of 1 gives 38, drawn from y 1 to
    // 39, and the caps fill the rest. The minimum of 0.1 leaves a dot for silence.
    const length = Math.max(0.1, peak * (height - BAR));
    return `M${index * (BAR + GAP) + BAR / 2} ${(height - length) / 2}v${length}`;
  });
  const played = Math.round(progress * count);
  const stroke = { stroke: colors.tint, strokeWidth: BAR, strokeLinecap: 'round' } as const;
  return (
    <View
      testID="waveform"
      pointerEvents="none"
      style={[{ height }, style]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Svg width="100%" height={height}>
        <Path {...stroke} d={bars.slice(0, played).join('')} />
        <Path {...stroke} d={bars.slice(played).join('')} strokeOpacity={0.58} />
      </Svg>
    </View>
  );
}
