/*
 * Floats a card over the result grid with a minimum file size slider, the number of matches and
 * selected items, and the share and download buttons. The slider writes to the shared results, and
 * the counts are read back from there. Downloading hands the selection to the store action and
 * then starts the animation from the point of the tap.
 */
import { observer } from 'mobx-react-lite';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { Button, Slider, Text, useSafeSheetBottom } from '@/components';
import { formatFileSize } from '@/services/formatters';
import { $styles, colors, radius, spacing } from '@/theme';
import { didDownloadButtonClicked, didShareButtonClicked } from '../store/actions';
import { SniffController } from '../store/SniffController';

export const FilterBar = observer(() => {
  const { results } = SniffController.shared();
  const { minFileSize, selectedSourceList: selected } = results;
  // The tap's coordinates are taken from the event before the await and become the start of the
  // animation.
  const download = async ({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) => {
    const tasks = await didDownloadButtonClicked(selected);
    // No animation if no task was created, for instance when the action returns an empty list.
    if (tasks.length) results.startDownloadAddAnim({ x, y });
  };
  // Spread first into both buttons, so they share size and text style and add their own type, icon
  // and handler.
  const button = { textProps: { size: '14', weight: '600' }, style: styles.button };
  // The slider's limits depend on the chosen media type, so they are looked up by its index. They
  // are spread before `value`, which therefore takes precedence.
  return (
    <View style={[styles.card, { bottom: useSafeSheetBottom() }]}>
      <Text
        text={`筛选：大于 ${formatFileSize(minFileSize)}  共有：${results.data.length} 个`}
        size="13"
        style={styles.filter}
      />
      <Slider
        {...results.fileSizeRange[results.sourceTypeIndex]}
        value={minFileSize}
        accessibilityLabel="最小文件大小"
        onValueChange={results.setMinFileSize}
      />
      <View style={styles.row}>
        <Text text={`已选择：${selected.length}`} size="14" weight="500" style={$styles.flex1} />
        <Button
          {...button}
          type="info"
          text="分享"
          iconProps={{ icon: 'share_1', size: 16 }}
          onPress={() => didShareButtonClicked(selected)}
        />
        <Button
          {...button}
          type="primary"
          text="下载"
          iconProps={{ icon: 'download_2', size: 16, color: colors.white }}
          onPress={download}
        />
      </View>
    </View>
  );
});

/**
 * The card is absolute and takes no space in the layout. The grid makes up for it with a bottom
 * padding based on a fixed height, so a taller card needs a change there too.
 */
const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    left: spacing.page,
    right: spacing.page,
    padding: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0px 2px 16px ${colors.palette.overlay20}`,
  },
  filter: { color: colors.textSecondary },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  button: { width: 92, height: 38, borderRadius: radius.$12 },
});
