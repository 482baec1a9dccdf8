import { useAfterHiding } from '@/components';
import { hapticMedium } from '@/services/haptics';
import {
  IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL,
  IMG_VIDEO_GRID_ICON_FLIP_VERTICAL,
  IMG_VIDEO_GRID_ICON_REPLACE,
  IMG_VIDEO_GRID_ICON_ROTATE,
} from '@/theme/pictures';
import { IconBar } from '@/tools/common/controls/IconBar';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { GridPanel } from '@/tools/common/layouts/GridPanel';
import { ToolSheet } from '@/tools/common/sheets/ToolSheet';
import { type ToolParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { GridCanvas } from './GridCanvas';
import { GridTool } from './GridTool';

/** Lays videos and pictures side by side in one silent video. */
export const VideoGridScreen = toolScreen(
  ({ mediaPaths }: ToolParams<'VideoGrid'>) => new GridTool(mediaPaths),
  ({ tool }) => {
    const { items, editingIndex } = tool;
    const afterSheet = useAfterHiding();
    const closeSheet = () => tool.edit(undefined);
    function pickFor(index: number) {
      if (editingIndex === undefined) return tool.pickFor(index);
      afterSheet.remember(() => tool.pickFor(index));
      closeSheet();
    }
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
          <GridPanel settings={tool.settings} />
        </ToolPanel>
        <ToolSheet
          title="编辑视频"
          visible={editingIndex !== undefined}
          hasBackdrop={false}
          onClose={closeSheet}
          onHide={afterSheet.run}
        >
          <IconBar
            items={[
              {
                label: '替换',
                icon: IMG_VIDEO_GRID_ICON_REPLACE,
                onPress: () => editingIndex !== undefined && pickFor(editingIndex),
              },
              { label: '旋转', icon: IMG_VIDEO_GRID_ICON_ROTATE, onPress: tool.rotate },
              {
                label: '水平翻转',
                icon: IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL,
                onPress: () => tool.flip('flipHorizontal'),
              },
              {
                label: '垂直翻转',
                icon: IMG_VIDEO_GRID_ICON_FLIP_VERTICAL,
                onPress: () => tool.flip('flipVertical'),
              },
            ]}
          />
        </ToolSheet>
      </ToolFrame>
    );
  },
);
