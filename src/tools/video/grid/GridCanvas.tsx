/*
 * Draws the collage as it will be arranged: one pressable cell for each place in the layout,
 * filled with its item's picture or an invitation to add one. The available room is reported to
 * the tool on layout, the tool derives the canvas size from it, and the cells are placed within
 * that size. Presses only report the index, so the caller decides what a tap means.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, Image, Pressable, StyleSheet, View } from 'react-native';
import { toUri } from '@/media';
import { colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import type { Size } from '@/tools/common/geometry';
import { EmptyCell } from '@/tools/common/layouts/EmptyCell';
import { placeCells } from '@/tools/common/layouts/layouts';
import type { GridTool, VideoGridItem } from './GridTool';

/** Fills its cell after the rotation. */
function Still({ item, cell }: { item: VideoGridItem; cell: Size }) {
  // The image is laid out before it is rotated, so a quarter turn needs the sides swapped. In a
  // cell of 100 × 200, an item at 90° gets 200 × 100 and covers the cell exactly once turned about
  // its centre.
  const size = item.rotation % 180 ? { width: cell.height, height: cell.width } : cell;
  // The last entry acts on the picture first: it is rotated and then mirrored. A horizontal flip
  // therefore swaps left and right as seen on the screen, even after a quarter turn. Another order
  // would change that.
  const transform = [
    { scaleX: item.flipHorizontal ? -1 : 1 },
    { scaleY: item.flipVertical ? -1 : 1 },
    { rotate: `${item.rotation}deg` },
  ];
  return (
    <View style={[StyleSheet.absoluteFill, controlStyles.centered]}>
      {item.type === 'video' && !item.stillUri && <ActivityIndicator color={colors.white} />}
      <Image
        source={{ uri: toUri(item.stillUri ?? item.file.uri) }}
        style={[styles.still, size, { transform }]}
      />
    </View>
  );
}

interface GridCanvasProps {
  tool: GridTool;
  /**
   * Also called for empty cells, where the index may be beyond the end of the items.
   */
  onCellPress(index: number): void;
}

export const GridCanvas = observer(({ tool, onCellPress }: GridCanvasProps) => {
  const { canvasSize, settings, items, editingIndex } = tool;
  // The cells come from the layout and not from the items, so surplus items are not drawn and
  // missing ones leave empty cells.
  const cells = placeCells(settings.layout, canvasSize, settings.border, 1);
  return (
    <View style={controlStyles.stage}>
      <View
        style={[controlStyles.centered, styles.room]}
        onLayout={({ nativeEvent }) => tool.layOut(nativeEvent.layout)}
      >
        <View testID="canvas" style={[styles.canvas, canvasSize]}>
          {cells.map(({ x, y, ...size }, index) => {
            const item = items[index];
            return (
              <Pressable
                // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
                key={index}
                accessibilityRole="button"
                accessibilityLabel={`第${index + 1}格`}
                onPress={() => onCellPress(index)}
                style={[
                  styles.cell,
                  size,
                  { left: x, top: y },
                  item?.type === 'video' && styles.dark,
                ]}
              >
                {item ? <Still item={item} cell={size} /> : <EmptyCell text="添加视频" />}
                {index === editingIndex && <View style={styles.edited} />}
              </Pressable>
            );
          })}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  // Together with the stage's margin, this makes 16 points. The size of the export depends on it.
  room: { flex: 1, marginHorizontal: spacing.$16 - spacing.page, marginVertical: spacing.$10 },
  canvas: { position: 'absolute', backgroundColor: colors.white },
  cell: { position: 'absolute', overflow: 'hidden' },
  dark: { backgroundColor: colors.black },
  still: { position: 'absolute' },
  edited: { ...StyleSheet.absoluteFill, borderWidth: 2, borderColor: colors.tint },
});
