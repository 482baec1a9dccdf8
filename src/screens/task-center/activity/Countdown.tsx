/*
 * Shows the time left until a given moment as three boxes of digits separated by drawn colons. The
 * remaining seconds are worked out anew from the current time on each render, not decremented, so
 * a late or missed tick causes no drift.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { radius, spacing } from '@/theme';
import { IMG_TIME_LIMITED_LABEL } from '@/theme/pictures';
import { look, taskColors } from '../components/look';
import { useNow } from '../components/useNow';

const Digits = ({ text }: { text?: string }) => (
  <View style={styles.box}>
    <Text text={text} size="14" weight="700" style={look.white} />
  </View>
);

const Colon = () => (
  <View style={styles.colon}>
    <View style={styles.dot} />
    <View style={styles.dot} />
  </View>
);

/** Counts down to a Unix time in seconds, and stops at zero. */
export function Countdown({ endTime }: { endTime: number }) {
  // useNow counts in milliseconds and endTime in seconds. With endTime 1000 and a clock of 998400,
  // 1.6 seconds are left and 1 is shown. Once the end has passed, the negative difference becomes
  // 0.
  const remaining = Math.max(0, Math.floor(endTime - useNow() / 1000));
  // The format must keep its two colons, as each part fills one box.
  const [hours, minutes, seconds] = formatDuration(remaining, 'hh:mm:ss').split(':');
  return (
    <View style={[look.row, styles.row]}>
      <Image source={IMG_TIME_LIMITED_LABEL} accessibilityLabel="距离结束" style={styles.label} />
      <Digits text={hours} />
      <Colon />
      <Digits text={minutes} />
      <Colon />
      <Digits text={seconds} />
    </View>
  );
}

/**
 * The box has a minimum width, not a fixed one, so longer text can widen it.
 */
const styles = StyleSheet.create({
  row: { alignSelf: 'center', gap: spacing.$4 },
  label: { width: 94, height: 24, marginRight: spacing.$4 },
  box: {
    minWidth: 26,
    height: 24,
    paddingHorizontal: spacing.$4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.$6,
    backgroundColor: taskColors.red,
  },
  colon: { gap: spacing.$4 },
  dot: { width: 3, height: 3, borderRadius: radius.$2, backgroundColor: taskColors.red },
});
