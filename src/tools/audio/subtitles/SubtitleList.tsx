/*
 * Shows the recognized subtitles as a scrolling list, and the choice of the export format. Tapping
 * a row moves the preview to its start, and the row being spoken is highlighted as the preview's
 * time advances. The list itself only lays out the rows; each row follows the time on its own.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { Options } from '@/tools/common/controls/Options';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { AudioPreview } from '@/tools/common/sound/AudioPreview';
import type { SubtitlesProps } from './SubtitlePlayer';
import {
  formatDisplayTime,
  isShownAt,
  SUBTITLE_FORMATS,
  type SubtitleFormatOption,
  type SubtitleItem,
} from './subtitleFormats';

/**
 * Not an observer, because it reads nothing but its props. The rows are keyed by the item's id,
 * which is its place in the result.
 */
export const SubtitleList = ({ preview, subtitles }: SubtitlesProps) => (
  <ToolCard
    title="识别结果"
    accessory={<Text text={`共 ${subtitles.length} 条`} size="13" style={controlStyles.dim} />}
  >
    <ScrollView nestedScrollEnabled style={styles.scroller} contentContainerStyle={styles.rows}>
      {subtitles.map((item) => (
        <Row key={item.id} item={item} preview={preview} />
      ))}
    </ScrollView>
  </ToolCard>
);

/**
 * Items are in milliseconds but the preview is in seconds, so a start of 1500 seeks to 1.5.
 * Rounding on the way back undoes floating-point errors: 1.005 * 1000 is 1004.9999999999999, which
 * would fall just before a subtitle starting at 1005.
 */
const Row = observer(({ item, preview }: { item: SubtitleItem; preview: AudioPreview }) => {
  // Computed, so that the row doesn't render on every change of the time.
  const isCurrent = computed(() => isShownAt(item, Math.round(preview.currentTime * 1000))).get();
  const times = `${formatDisplayTime(item.startTime)} - ${formatDisplayTime(item.endTime)}`;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => preview.seek(item.startTime / 1000)}
      style={[styles.row, isCurrent && styles.chosen]}
    >
      <Text text={times} size="12" style={isCurrent ? styles.accent : controlStyles.dim} />
      <Text text={item.text} size="14" numberOfLines={3} />
    </Pressable>
  );
});

interface FormatSelectorProps {
  /**
   * Has to be one of the objects in `SUBTITLE_FORMATS`, because the selection is compared by
   * identity; an equal copy would leave every option unselected.
   */
  selectedFormat: SubtitleFormatOption;
  onSelect(format: SubtitleFormatOption): void;
}

/**
 * Holds no selection itself: `onSelect` reports the choice, and the highlight moves when the
 * parent passes the new format back.
 */
export const FormatSelector = ({ selectedFormat, onSelect }: FormatSelectorProps) => (
  <ToolCard title="导出格式">
    <Options
      options={SUBTITLE_FORMATS}
      columns={1}
      labelOf={({ label }) => label}
      isSelected={(format) => format === selectedFormat}
      onSelect={onSelect}
      renderOption={({ label, description }, isSelected) => (
        <View style={[controlStyles.row, styles.row, isSelected && styles.chosen]}>
          <Text
            text={label}
            size="14"
            weight="600"
            style={[styles.format, isSelected && styles.accent]}
          />
          <Text text={description} size="13" numberOfLines={1} style={controlStyles.label} />
        </View>
      )}
    />
  </ToolCard>
);

/**
 * Rows and format options share `row` and `chosen`. The transparent border reserves its space, so
 * choosing one changes the colors without shifting the content. The fixed width of `format` aligns
 * the descriptions.
 */
const styles = StyleSheet.create({
  scroller: { maxHeight: 300 },
  rows: { gap: spacing.$8 },
  row: {
    gap: spacing.$4,
    padding: spacing.$10,
    borderWidth: 1,
    borderRadius: radius.$8,
    borderColor: colors.transparent,
    backgroundColor: colors.fill,
  },
  chosen: { borderColor: colors.tint, backgroundColor: colors.tintFill },
  accent: { color: colors.tint },
  format: { width: 48 },
});
