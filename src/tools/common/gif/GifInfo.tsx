/*
 * Shows width, frame count, speed and duration of the planned GIF in a card with a help button. It
 * calculates nothing itself: the tool passes in finished numbers, and this component only adds
 * units.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { type InfoItem, InfoRow } from '../controls/InfoRow';
import { controlStyles } from '../controls/look';
import { ToolCard } from '../controls/ToolCard';

interface GifInfoProps {
  /** Width in pixels. */
  resolution: number;
  /**
   * Shown as given, so it should already be a whole number.
   */
  frameCount: number;
  /** The speed, in the tool's own unit. */
  pace: InfoItem;
  /** Seconds. */
  duration: number;
  onHelpPress(): void;
}

/** Summary of the GIF to be exported. */
export function GifInfo({ resolution, frameCount, pace, duration, onHelpPress }: GifInfoProps) {
  // Sits in the card's title row. The arrow function drops the press event, so `onHelpPress` is
  // called without arguments.
  const help = (
    <TouchableOpacity
      accessibilityRole="button"
      hitSlop={10}
      onPress={() => onHelpPress()}
      style={[controlStyles.row, styles.help]}
    >
      <Icon icon="info_blue" size={14} />
      <Text text="参数说明" size="12" style={styles.helpText} />
    </TouchableOpacity>
  );
  // `pace` is inserted as a complete item because its label and unit differ between tools. A
  // duration of 1.5 appears as "1.50s".
  return (
    <ToolCard title="导出预览" accessory={help} style={styles.card}>
      <InfoRow
        items={[
          { label: '分辨率', value: `${resolution}PX` },
          { label: '帧数', value: `${frameCount}张` },
          pace,
          { label: '时长', value: `${duration.toFixed(2)}s`, highlighted: true },
        ]}
      />
    </ToolCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.$8, paddingVertical: spacing.$12 },
  help: { gap: spacing.$4 },
  helpText: { color: colors.tint },
});
