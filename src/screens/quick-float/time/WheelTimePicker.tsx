/*
 * Lets the user pick an hour and a minute by scrolling two columns of fixed-height rows. The
 * scroll offset divided by the row height gives the row, and the row number is the value itself.
 * Each column reports its row to the picker, which merges both parts in a ref and tells the parent
 * about real changes only. The start position is set by scrolling shortly after mounting.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { clamp } from '@/services/clamp';
import { twoDigits } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';

const ROW = 40;
/**
 * Two rows, 80, are left above and below the middle band.
 */
const MARGIN = 2 * ROW;

/**
 * Offset 130 is row 3.25 and gives 3. Overscrolling is held in range: -40 gives 0, and with 24
 * rows the highest result is 23.
 */
const within = (row: number, count: number) => clamp(Math.round(row), 0, count - 1);

interface ColumnProps {
  label: string;
  count: number;
  initial: number;
  onChange(row: number): void;
}

function Column({ label, count, initial, onChange }: ColumnProps) {
  const view = useRef<ScrollView>(null);
  // Depends on initial alone, so a redraw doesn't scroll the column back while the user is
  // choosing.
  useEffect(() => {
    // Scrolling is only possible after the layout.
    const timer = setTimeout(
      () => view.current?.scrollTo({ y: initial * ROW, animated: false }),
      50,
    );
    // Cancels a scroll that is still waiting when the column goes away or gets a new start row.
    return () => clearTimeout(timer);
  }, [initial]);
  return (
    <ScrollView
      ref={view}
      accessibilityLabel={label}
      snapToInterval={ROW}
      decelerationRate="fast"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      style={styles.column}
      contentContainerStyle={styles.rows}
      // Reports every scroll position, so that confirming during a fling takes the visible row.
      onScroll={({ nativeEvent }) => onChange(within(nativeEvent.contentOffset.y / ROW, count))}
    >
      {Array.from({ length: count }, (_, row) => twoDigits(row)).map((text) => (
        <Text key={text} text={text} size="18" weight="600" style={styles.row} />
      ))}
    </ScrollView>
  );
}

interface Props {
  initHour?: number;
  initMinute?: number;
  onChanged(hour: number, minute: number): void;
}

export function WheelTimePicker({ initHour = 0, initMinute = 0, onChanged }: Props) {
  // Start values outside the range are brought to the nearest valid row, so the column can always
  // scroll there.
  const initial = { hour: within(initHour, 24), minute: within(initMinute, 60) };
  const time = useRef(initial);
  useEffect(() => {
    // New start values also replace the merged time; otherwise the next report would combine one
    // moved part with an outdated other part.
    time.current = initial;
  }, [initHour, initMinute]);
  const change = (part: 'hour' | 'minute', value: number) => {
    // Many scroll events fall on the same row and are dropped here. So is the initial scroll: hour
    // 9 scrolls to 360, which is row 9 again.
    if (value === time.current[part]) return;
    // Stored before reporting, so that a later change in the other column carries this value
    // along.
    time.current = { ...time.current, [part]: value };
    onChanged(time.current.hour, time.current.minute);
  };
  return (
    <View style={styles.wheel}>
      <View style={styles.band} />
      <Column
        label="时"
        count={24}
        initial={initial.hour}
        onChange={(row) => change('hour', row)}
      />
      <Text text=":" size="18" weight="600" />
      <Column
        label="分"
        count={60}
        initial={initial.minute}
        onChange={(row) => change('minute', row)}
      />
      <View style={[styles.overlay, { top: 0 }]} />
      <View style={[styles.overlay, { bottom: 0 }]} />
    </View>
  );
}

/**
 * A column is 40 + 2 * 80 = 200 high, which shows five rows. The padding of 80 lets the first and
 * last rows reach the band, and the overlays let touches through to the columns.
 */
const styles = StyleSheet.create({
  wheel: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$12 },
  column: { flexGrow: 0, width: 56, height: ROW + 2 * MARGIN },
  rows: { paddingVertical: MARGIN },
  row: { height: ROW, lineHeight: ROW, textAlign: 'center' },
  band: {
    position: 'absolute',
    top: MARGIN,
    width: '100%',
    height: ROW,
    borderRadius: radius.$10,
    backgroundColor: colors.tintFill,
  },
  overlay: {
    position: 'absolute',
    width: '100%',
    height: MARGIN,
    opacity: 0.65,
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
});
