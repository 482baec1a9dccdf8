/*
 * Shows the clips of a mix-cut as a grid that can be reordered, with a tile for adding more at its
 * end. Taps, moves and deletions go straight to the MixCut or its clip list, and the observer
 * redraws the grid from there. Tiles get a delete handler only above FEWEST_CLIPS, the same limit
 * that MixCut.remove enforces. With no clips, an invitation with a second add button appears below
 * the grid.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { AddTile } from '@/tools/common/clips/AddTile';
import { ClipListHeader, REORDER_HINT } from '@/tools/common/clips/ClipListHeader';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import { Reorderable } from '@/tools/common/reorder/Reorderable';
import { VideoStill } from '../common/VideoStill';
import { FEWEST_CLIPS, type MixCut } from './MixCut';

const COLUMNS = 4;
const GAP = spacing.$8;
/**
 * The page margin and the $16 inset, on both sides, which the grid can't use.
 */
const MARGINS = 2 * (spacing.page + spacing.$16);

export const MaterialsCard = observer(({ tool }: { tool: MixCut }) => {
  // The methods are called without their list, so ClipList has to bind them.
  const { items, selectedIndex, select, move } = tool.clips;
  // Four tiles have three gaps between them, so one GAP is added before the division and taken off
  // each column after it. If MARGINS is 64 and GAP is 8, a width of 390 gives floor(334 / 4) - 8 =
  // 75, and the row takes 324 of the 326 available. Rounding down keeps the fourth tile from
  // overflowing.
  const side = Math.floor((useWindowDimensions().width - MARGINS + GAP) / COLUMNS) - GAP;
  const size = { width: side, height: side };
  const add = () => tool.visit.openPicker(false);
  return (
    <ToolCard>
      <ClipListHeader
        title="视频素材："
        count={items.length}
        note="至少 2 个"
        hint={items.length ? REORDER_HINT : undefined}
      />
      <Reorderable
        linear
        items={items}
        columns={COLUMNS}
        pitch={{ x: side + GAP, y: side + GAP }}
        keyOf={({ id }) => id}
        onReorder={move}
        trailing={<AddTile size={size} onPress={add} />}
        renderItem={({ uri }, index) => (
          <ClipTile
            size={size}
            label={`视频${index + 1}`}
            selected={index === selectedIndex}
            onPress={() => select(index)}
            onDelete={items.length > FEWEST_CLIPS ? () => tool.remove(index) : undefined}
          >
            <VideoStill uri={uri} />
            <ClipBadge corner="bottomLeft" text={index + 1} />
          </ClipTile>
        )}
      />
      {!items.length && (
        <View style={styles.empty}>
          <Icon icon="video_1" size={32} color={colors.textHint} />
          <Text text="还没有添加视频" size="14" style={controlStyles.label} />
          <Text text="可从相册选择，或由 AI 分镜跳转自动带入" size="12" style={controlStyles.dim} />
          <Button
            type="secondary"
            text="添加视频"
            textProps={{ size: '14' }}
            iconProps={{ icon: 'plus_1', size: 14, color: colors.tint }}
            onPress={add}
            style={styles.add}
          />
        </View>
      )}
    </ToolCard>
  );
});

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: spacing.$6 },
  add: {
    height: 36,
    marginTop: spacing.$6,
    paddingHorizontal: spacing.$20,
    borderRadius: radius.$18,
  },
});
