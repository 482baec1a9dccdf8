/*
 * Draws the card for a running job, with a turning gear, the percentage and an animated bar. The
 * progress number sets both the length and the colour of the bar. The step count has no prop of
 * its own: it is read from a mark such as "(2/5)" in the description, which is then cut out of the
 * displayed text. Cancelling is offered only if the caller passes a handler.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, useAnimatedValue, View } from 'react-native';
import { Button, Text, useSpin } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';

interface Props {
  /** From 0 to 100. */
  progress: number;
  description: string;
  onCancel?(): void;
}

const GREEN = '#81C784';
const GREY = '#E0E0E0';
/**
 * Takes the white space before the mark too, so "压缩 (2/5)" yields 2 and 5 and leaves "压缩". Without
 * the g flag, the shared expression keeps no position between calls.
 */
const STEPS = /\s*\((\d+)\/(\d+)\)/;

/**
 * The limits belong to the higher band: 29 is orange, 30 and 69 are blue, and 70 is green.
 */
function colorOf(progress: number): string {
  if (progress < 30) return '#FFB74D';
  return progress < 70 ? '#4FC3F7' : GREEN;
}

function Gear() {
  const rotate = useSpin(2000);
  return <Animated.Text style={[styles.gear, { transform: [{ rotate }] }]}>⚙️</Animated.Text>;
}

export function ProgressMessage({ progress, description, onCancel }: Props) {
  // Lives as long as the card, so the bar moves on from where it stands and does not start again
  // at 0.
  const filled = useAnimatedValue(0);
  useEffect(() => {
    // Starting an animation on the same value stops the one before, so quick updates do not
    // compete. The native driver cannot animate a width, which is why it is off.
    Animated.timing(filled, { toValue: progress, duration: 300, useNativeDriver: false }).start();
  }, [filled, progress]);
  // Turns the number into a percentage string, such as 45 into "45%". Values above 100 are
  // extended, but the track clips what sticks out.
  const width = filled.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'] });
  const color = colorOf(progress);
  // The first element is the whole match and is skipped. Without a mark both numbers are 0, which
  // hides the badge and the dots; a total of 1 shows only the badge. For "(2/5)", dot 1 is green,
  // dot 2 is wide, and dots 3 to 5 are grey.
  const [, current = 0, total = 0] = STEPS.exec(description)?.map(Number) ?? [];

  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Gear />
        <Text text="正在处理" size="15" weight="600" />
        {total > 0 && <Text text={`步骤 ${current}/${total}`} size="11" style={styles.badge} />}
        <Text text={`${progress}%`} size="20" weight="700" style={[styles.percent, { color }]} />
      </View>
      <View accessibilityRole="progressbar" style={styles.track}>
        <Animated.View style={[$styles.flex1, { width, backgroundColor: color }]} />
      </View>
      <Text
        text={`▶ ${description.replace(STEPS, '').trim() || '处理中'}`}
        size="13"
        numberOfLines={2}
      />
      {total > 1 && (
        <View style={styles.row}>
          {Array.from({ length: total }, (_, index) => index + 1).map((step) => (
            <View
              key={step}
              style={[
                styles.dot,
                step < current && styles.done,
                step === current && styles.current,
              ]}
            />
          ))}
        </View>
      )}
      <View style={styles.row}>
        <Text text="处理中，请稍候..." size="12" style={styles.hint} />
        {onCancel && (
          <Button
            type="info"
            text="取消"
            textProps={{ size: '13' }}
            style={styles.cancel}
            onPress={onCancel}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.$8,
    padding: spacing.$14,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  gear: { fontSize: 18 },
  badge: {
    paddingHorizontal: spacing.$6,
    paddingVertical: spacing.$2,
    borderRadius: radius.$8,
    color: colors.tint,
    backgroundColor: colors.tintFill,
  },
  percent: { flex: 1, textAlign: 'right' },
  track: { height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: colors.fill },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: GREY },
  done: { backgroundColor: GREEN },
  current: { width: 16, backgroundColor: colors.tint },
  hint: { flex: 1, color: colors.textDim },
  cancel: { height: 30, paddingHorizontal: spacing.$16, borderRadius: 15 },
});
