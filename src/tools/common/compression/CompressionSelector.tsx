/*
 * Shows the chosen level's name and description above a track with dots, a draggable thumb and
 * labels. The caller owns `value`; `LevelThumb` reports a new index through `onChange`, and the
 * next render moves the highlight. Dots, labels and thumb share one `step`, derived from the
 * measured track width, which keeps them aligned.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressableIcon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { LevelThumb } from './LevelThumb';
import { COMPRESSION_LEVELS, DEFAULT_LEVEL } from './levels';

interface CompressionSelectorProps {
  /** Index into `COMPRESSION_LEVELS`. */
  value: number;
  /**
   * Called during a drag, whenever the nearest stop changes, so it can run several times before
   * release.
   */
  onChange(value: number): void;
  onHelpPress?(): void;
}

/** Slider with one stop per compression level. */
export function CompressionSelector({ value, onChange, onHelpPress }: CompressionSelectorProps) {
  // Zero until the first layout. Dots, labels and thumb wait for a real width; `LevelThumb`
  // divides by `step` and takes its starting place from it.
  const [width, setWidth] = useState(0);
  // The stops include both ends, so five levels make four gaps: a width of 300 gives a step of 75
  // and stops at 0, 75, 150, 225 and 300. There must be at least two levels, or `step` would
  // divide by zero.
  const last = COMPRESSION_LEVELS.length - 1;
  const step = width / last;
  // An index outside the list shows the default level's texts, but highlights no dot or label.
  const { label, description } = COMPRESSION_LEVELS[value] ?? COMPRESSION_LEVELS[DEFAULT_LEVEL];
  // Offsets of 6 and 20 are half the widths of a dot and a label, which centres both on their
  // stop. With a step of 75, the third dot starts at 144 and its label at 130.
  return (
    <View style={styles.panel}>
      <View style={styles.heading}>
        <Text text={label} size="16" weight="600" />
        {onHelpPress && (
          <PressableIcon
            icon="info_blue"
            size={16}
            hitSlop={12}
            accessibilityLabel="压缩说明"
            onPress={onHelpPress}
          />
        )}
      </View>
      <Text text={description} size="12" style={styles.description} />
      <View style={styles.track} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
        <View style={styles.line} />
        {width > 0 &&
          COMPRESSION_LEVELS.map(({ label }, index) => (
            <View
              key={label}
              style={[styles.dot, { left: index * step - 6 }, index === value && styles.chosenDot]}
            />
          ))}
        {width > 0 && <LevelThumb value={value} last={last} step={step} onChange={onChange} />}
      </View>
      <View style={styles.labels}>
        {width > 0 &&
          COMPRESSION_LEVELS.map(({ label }, index) => (
            <Text
              key={label}
              text={label}
              size="12"
              style={[
                styles.label,
                { left: index * step - 20 },
                index === value && styles.chosenLabel,
              ]}
            />
          ))}
      </View>
    </View>
  );
}

/**
 * The labels are positioned absolutely and add no height, so `labels` sets one itself.
 */
const styles = StyleSheet.create({
  /** The labels of the first and last stop extend beyond the track by half their width. */
  panel: { paddingHorizontal: 36 },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$6,
  },
  description: { marginTop: spacing.$4, color: colors.textDim, textAlign: 'center' },
  track: { height: 44, justifyContent: 'center' },
  line: { height: 2, borderRadius: 1, backgroundColor: colors.border },
  dot: {
    position: 'absolute',
    width: 12,
    height: 12,
    borderRadius: 6,
    backgroundColor: '#D5DAE3',
  },
  chosenDot: { backgroundColor: colors.tint },
  labels: { height: 16 },
  label: { position: 'absolute', width: 40, color: colors.textDim, textAlign: 'center' },
  chosenLabel: { color: colors.tint },
});
