/*
 * Shows a floating button with the time elapsed since it appeared; pressing it answers 'closed'.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { Shown } from './shownDialog.web';

/**
 * Rounds down, so 75.4 seconds give 01 for the minutes and 15 for the rest. Longer numbers aren't
 * cut: 100 minutes show as 100.
 */
const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0');

/** Floating button that ends a sound recording. */
export function EndRecordingButton({ answer }: Shown<'endRecording'>) {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    const started = Date.now();
    // The time comes from the clock and not from counting ticks, so late or throttled timers don't
    // make it lag. Two ticks a second keep the display from visibly skipping seconds.
    const timer = setInterval(() => setSeconds((Date.now() - started) / 1000), 500);
    return () => clearInterval(timer);
  }, []);
  return (
    <Pressable
      role="button"
      aria-label="结束录音"
      style={styles.button}
      onPress={() => answer('closed')}
    >
      <View style={styles.mark} />
      <Text style={styles.label}>
        结束 {twoDigits(seconds / 60)}:{twoDigits(seconds % 60)}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    pointerEvents: 'auto',
    right: 8,
    bottom: 120,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 44,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: 'rgba(40,42,48,0.92)',
  },
  mark: { width: 12, height: 12, borderRadius: 3, backgroundColor: '#FF4D4F' },
  label: { fontSize: 14, fontVariant: ['tabular-nums'], color: '#fff' },
});
