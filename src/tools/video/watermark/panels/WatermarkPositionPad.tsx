/*
 * Moves a watermark with four arrow buttons arranged around a dot and shows its place in percent.
 * The pad doesn't store the position: a nudge computes the new one from the current props, clamps
 * it and reports it. The next nudge can build on that only after the caller has passed it back,
 * which matters during a long press.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { clamp } from '@/services/clamp';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { useRepeat } from '@/tools/common/controls/useRepeat';

/**
 * 2% of the width or height, so 50 steps lead from one edge to the other.
 */
const WATERMARK_POSITION_NUDGE_STEP = 0.02;
/**
 * Side of one square in a grid of three by three, which makes the grid 156 points wide and high.
 */
const CELL = 52;

/**
 * Limits the corner, not the whole mark: at 1 the corner lies on the right or lower edge of the
 * picture.
 */
const clampWatermarkNormalized = (value: number) => clamp(value, 0, 1);

/**
 * dx and dy count steps, with y growing downwards. They also choose the button's cell in the grid.
 * The arrow icon points right when unrotated, so -90 turns it up.
 */
const ARROWS = [
  { label: '向上移动', rotation: -90, dx: 0, dy: -1 },
  { label: '向左移动', rotation: 180, dx: -1, dy: 0 },
  { label: '向右移动', rotation: 0, dx: 1, dy: 0 },
  { label: '向下移动', rotation: 90, dx: 0, dy: 1 },
];

/** Top left corner of the watermark, as fractions of the picture's size. */
interface Position {
  customX: number;
  customY: number;
}

/**
 * A component of its own, so that each arrow has its own useRepeat and the hook isn't called
 * inside a loop.
 */
function PadBtn({
  label,
  rotation,
  dx,
  dy,
  onNudge,
}: (typeof ARROWS)[number] & { onNudge(): void }) {
  // Shifts -1, 0 and 1 to the offsets 0, 52 and 104. The left arrow lands at left 0, top 52, and
  // the middle cell stays free for the dot.
  const place = { left: (1 + dx) * CELL, top: (1 + dy) * CELL };
  return (
    <Pressable
      {...useRepeat(onNudge, { delay: 400, interval: 85 })}
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityHint="长按可连续移动"
      style={({ pressed }) => [
        controlStyles.centered,
        styles.button,
        place,
        pressed && styles.pressed,
      ]}
    >
      <View pointerEvents="none" style={{ transform: [{ rotate: `${rotation}deg` }] }}>
        <Icon icon="arrow_black" size={22} />
      </View>
    </Pressable>
  );
}

interface WatermarkPositionPadProps {
  position: Position;
  onPositionChange(position: Position): void;
}

/** Four arrow buttons. A tap moves by one step, a long press continuously. */
export function WatermarkPositionPad({
  position: { customX, customY },
  onPositionChange,
}: WatermarkPositionPadProps) {
  // An axis with 0 steps keeps its value. From 0.99, one step to the right gives 1.01, which is
  // clamped to 1.
  const nudged = (from: number, steps: number) =>
    clampWatermarkNormalized(from + steps * WATERMARK_POSITION_NUDGE_STEP);
  // Rounded, because repeated steps of 0.02 leave small binary errors in the sum.
  const reading = `横 ${Math.round(customX * 100)}% · 纵 ${Math.round(customY * 100)}%`;
  return (
    <View style={styles.pad}>
      <View style={[controlStyles.row, styles.title]}>
        <Text text="位置" size="14" weight="500" />
        <Text text={reading} size="13" style={controlStyles.label} />
      </View>
      <Text
        text="点击方向键微调位置；长按可连续移动（相对左上角）"
        size="12"
        style={controlStyles.dim}
      />
      <View style={[controlStyles.centered, styles.grid]}>
        <View style={styles.dot} />
        {ARROWS.map((arrow) => (
          <PadBtn
            key={arrow.label}
            {...arrow}
            onNudge={() =>
              onPositionChange({
                customX: nudged(customX, arrow.dx),
                customY: nudged(customY, arrow.dy),
              })
            }
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pad: { gap: spacing.$4, paddingVertical: spacing.$4 },
  title: { justifyContent: 'space-between' },
  grid: { width: 3 * CELL, height: 3 * CELL, alignSelf: 'center', marginTop: spacing.$4 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.textHint },
  button: {
    position: 'absolute',
    width: CELL,
    height: CELL,
    borderRadius: radius.$12,
    backgroundColor: colors.fill,
  },
  pressed: { opacity: 0.65 },
});
