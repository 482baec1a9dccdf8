import { observer } from 'mobx-react-lite';
import {
  ICON_WATERMARK_4,
  ICON_WATERMARK_5,
  ICON_WATERMARK_6,
  ICON_WATERMARK_7,
} from '@/theme/pictures';
import { IconBar } from '@/tools/common/controls/IconBar';
import type { PipTool } from './PipTool';
import { PipOpacitySheet, PipPlaySheet, PipPositionSheet, PipScaleSheet } from './sheets';

const TOOLS = [
  { id: 'position', label: '位置调整', icon: ICON_WATERMARK_4 },
  { id: 'scale', label: '尺寸缩放', icon: ICON_WATERMARK_5 },
  { id: 'opacity', label: '透明度', icon: ICON_WATERMARK_6 },
  { id: 'independent', label: '独立播放', icon: ICON_WATERMARK_7 },
] as const;

/** Opens a sheet for each of the window's four settings. */
export const PipToolbar = observer(({ tool }: { tool: PipTool }) => {
  const { window: state, openSheet } = tool;
  const handleSheetClose = () => tool.showSheet(undefined);
  return (
    <>
      <IconBar
        items={TOOLS.map(({ id, ...item }) => ({
          ...item,
          selected: id === 'independent' ? state.isIndependentPlay : id === openSheet,
          onPress: () => tool.showSheet(id),
        }))}
      />
      <PipPositionSheet
        visible={openSheet === 'position'}
        onSelect={state.moveToPreset}
        onClose={handleSheetClose}
      />
      <PipScaleSheet
        visible={openSheet === 'scale'}
        currentScale={state.scale}
        onSelect={state.setScale}
        onClose={handleSheetClose}
      />
      <PipOpacitySheet
        visible={openSheet === 'opacity'}
        currentOpacity={state.opacity}
        onChange={state.setOpacity}
        onClose={handleSheetClose}
      />
      <PipPlaySheet
        visible={openSheet === 'independent'}
        isIndependentPlay={state.isIndependentPlay}
        onIndependentPlayChange={state.setIndependentPlay}
        onClose={handleSheetClose}
      />
    </>
  );
});
