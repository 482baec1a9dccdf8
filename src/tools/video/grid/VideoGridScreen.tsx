/*
 * Connects the grid tool with its canvas, settings panel and edit sheet. Tapping a filled cell
 * opens the sheet for it, and tapping an empty one leads to the picker. The tool's editingIndex
 * alone decides whether the sheet is visible, so opening, switching and closing all go through
 * tool.edit.
 */
import { StyleSheet } from 'react-native';
import { Text, useAfterHiding } from '@/components';
import { hapticMedium } from '@/services/haptics';
import { spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { GridPanel } from '@/tools/common/layouts/GridPanel';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { GridCanvas } from './GridCanvas';
import { GridTool } from './GridTool';
import { MediaEditSheet } from './MediaEditSheet';

/** Arranges videos and pictures in a grid, as a video without sound. */
export const VideoGridScreen = toolScreen(
  ({ mediaPaths }: ToolRouteParams<'VideoGrid'>) => new GridTool(mediaPaths),
  ({ tool }) => {
    const { items, editingIndex } = tool;
    const afterSheet = useAfterHiding();
    const closeSheet = () => tool.edit(undefined);
    // With the sheet open, the picker has to wait: the pick is remembered, the sheet closes, and
    // its onHide runs what was remembered. The index is captured beforehand, because closing
    // clears editingIndex. This covers both the replace button and a tap on an empty cell while
    // another is being edited.
    function pickFor(index: number) {
      if (editingIndex === undefined) return tool.pickFor(index);
      afterSheet.remember(() => tool.pickFor(index));
      closeSheet();
    }
    // The outcome is not awaited here; the frame receives the tool itself.
    function startExport() {
      hapticMedium();
      tool.export();
    }
    return (
      <ToolFrame
        tool={tool}
        title="多格视频"
        exportTitle="视频合成中"
        exportDisabled={!items.length}
        onExport={startExport}
        picker={{ assetType: 'Videos' }}
      >
        <GridCanvas
          tool={tool}
          onCellPress={(index) => (items[index] ? tool.edit(index) : pickFor(index))}
        />
        <ToolPanel isReady>
          <Text text="输出视频无声音" size="12" style={[controlStyles.dim, styles.note]} />
          <GridPanel settings={tool.settings} />
        </ToolPanel>
        <MediaEditSheet
          visible={editingIndex !== undefined}
          onReplace={() => editingIndex !== undefined && pickFor(editingIndex)}
          onRotate={tool.rotate}
          onFlipHorizontal={() => tool.flip('flipHorizontal')}
          onFlipVertical={() => tool.flip('flipVertical')}
          onClose={closeSheet}
          onHide={afterSheet.run}
        />
      </ToolFrame>
    );
  },
);

const styles = StyleSheet.create({
  note: { paddingTop: spacing.$12, paddingHorizontal: spacing.$16, textAlign: 'right' },
});
