/*
 * Shows the segments of the current run as a grid of tiles that can be played, dragged into
 * another order or shuffled. A tap goes to the tool, which selects the segment and toggles
 * playback, while shuffling and dragging act on `runs` directly. Both change the observable state
 * read here, so the grid renders again with the new numbers and marker.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import { Pill } from '@/tools/common/controls/Pill';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { SegmentGrid } from '@/tools/common/split/SegmentGrid';
import type { SplitResultTool } from './SplitResultTool';

/**
 * A tile passes its place in the grid, counted from 0, to the tool, but shows `segment.index`,
 * which counts from 1: the first tile is labelled 1 and plays position 0. A segment without a file
 * keeps its tile, with the icon in the hint colour.
 */
export const SubsectionResultGrid = observer(({ tool }: { tool: SplitResultTool }) => {
  const { runs } = tool;
  // Undefined while paused, so no tile matches and all show the play icon. Tiles compare by
  // identity, so this has to be the same object as in `runs.segments`.
  const playing = tool.isPaused ? undefined : runs.current;
  return (
    <ToolCard>
      <View style={[controlStyles.row, styles.header]}>
        <Icon icon="edit_12" size={18} color={colors.tint} />
        <Text text="分割结果" size="15" weight="600" />
        <Pill text={runs.segments.length} />
        <Button
          type="secondary"
          text="随机排序"
          iconProps={{ icon: 'refresh_1', size: 14, color: colors.tint }}
          textProps={{ size: '12' }}
          onPress={runs.shuffle}
          style={styles.shuffle}
        />
      </View>
      <SegmentGrid
        segments={runs.segments}
        columns={3}
        tip="💡 长按拖动可调整顺序"
        empty={{ icon: 'edit_12', title: '暂无分割结果' }}
        onReorder={runs.move}
        renderTile={(segment, place, size) => (
          <ClipTile
            size={size}
            label={`片段${segment.index}`}
            onPress={() => tool.handlePlaySegment(place)}
          >
            <Icon
              icon="audio_6"
              size={34}
              color={segment.outputPath ? colors.tint : colors.textHint}
            />
            <ClipBadge corner="bottomLeft" text={segment.index} />
            <Icon
              icon={segment === playing ? 'pause_1' : 'play_3'}
              size={14}
              containerStyle={[
                controlStyles.centered,
                styles.marker,
                segment === playing && styles.playing,
              ]}
            />
          </ClipTile>
        )}
      />
    </ToolCard>
  );
});

/**
 * The radii are half the heights (22 and 11, 28 and 14), which gives a round marker and a
 * pill-shaped button. `playing` comes after `marker` in the style array, so its background wins.
 */
const styles = StyleSheet.create({
  header: { gap: spacing.$6 },
  shuffle: { height: 28, marginLeft: 'auto', paddingHorizontal: spacing.$10, borderRadius: 14 },
  marker: {
    position: 'absolute',
    top: spacing.$6,
    right: spacing.$6,
    width: 22,
    height: 22,
    borderRadius: 11,
    backgroundColor: 'rgba(35, 136, 255, 0.8)',
  },
  playing: { backgroundColor: 'rgba(255, 107, 107, 0.9)' },
});
