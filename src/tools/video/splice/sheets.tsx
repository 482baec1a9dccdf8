/*
 * Draws the sheets for trimming, filtering and mirroring the selected clip. All of them stay in
 * the tree, and the tool's `sheet` decides which one is visible. Their controls write to the
 * tool's pending values, so closing a sheet discards the changes and confirming it applies them. A
 * reset also touches just the pending values and still has to be confirmed.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import {
  ICON_WATERMARK_13,
  IMG_VIDEO_CANVAS_BLUR_NONE,
  IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL,
  IMG_VIDEO_GRID_ICON_FLIP_VERTICAL,
} from '@/theme/pictures';
import { OptionTiles } from '@/tools/common/controls/OptionTiles';
import { SliderRow } from '@/tools/common/controls/SliderRow';
import { ToolSheet } from '@/tools/common/sheets/ToolSheet';
import { SPLICE_FILTER_PRESETS } from '../common/splicePresets';
import { VideoTrimBar } from '../common/ToolTrimBar';
import { MIRROR_LABELS, NO_FILTER } from './clips';
import type { Sheet, SpliceTool } from './SpliceTool';

interface SheetProps {
  tool: SpliceTool;
}

/**
 * Called while a panel renders, so that the panel observes `tool.sheet` and redraws when it
 * changes. As `sheet` holds a single value, two sheets cannot be visible together.
 */
const frameOf = (tool: SpliceTool, sheet: Sheet) => ({
  visible: tool.sheet === sheet,
  onClose: tool.closeSheet,
  onConfirm: tool.confirm,
});

export const TrimPanel = observer(({ tool }: SheetProps) => (
  <ToolSheet {...frameOf(tool, 'trim')} title="裁切时长" onReset={tool.pendingRange.reset}>
    <TrimControls tool={tool} />
  </ToolSheet>
));

/**
 * A separate observer, so that dragging the range redraws these controls and not the sheet around
 * them. The range is in milliseconds: 2000 to 8000 is shown as 6 seconds.
 */
const TrimControls = observer(({ tool: { pendingRange, frames } }: SheetProps) => (
  <View style={styles.trim}>
    <VideoTrimBar range={pendingRange} frames={frames} />
    <Text
      text={`已选时长：${formatDuration(pendingRange.length / 1000)}`}
      size="12"
      style={styles.length}
    />
  </View>
));

export const FilterPanel = observer(({ tool }: SheetProps) => {
  // Choosing another filter changes just `filterId`, so the intensity carries over. The sheet's
  // reset puts both back, to 'none' and 100.
  const { filterId } = tool.pending;
  // Undefined until the probe has made a thumbnail. Until then, the tiles show the background
  // colour.
  const uri = tool.clips.selected?.thumbnailUri;
  const thumbnail = <Image source={{ uri }} style={styles.thumbnail} />;
  return (
    <ToolSheet {...frameOf(tool, 'filter')} title="滤镜" onReset={() => tool.setPending(NO_FILTER)}>
      {filterId !== 'none' && <Intensity tool={tool} />}
      <OptionTiles
        size={60}
        options={SPLICE_FILTER_PRESETS}
        labelOf={({ name }) => name}
        isSelected={({ id }) => id === filterId}
        onSelect={({ id }) => tool.setPending({ filterId: id })}
        renderPicture={({ filter }) =>
          filter ? thumbnail : <Image source={IMG_VIDEO_CANVAS_BLUR_NONE} style={styles.icon} />
        }
      />
    </ToolSheet>
  );
});

/**
 * Its own reset returns to 100 percent, the value of a new clip, and keeps the chosen filter.
 */
const Intensity = observer(({ tool }: SheetProps) => (
  <SliderRow
    label="强度"
    value={tool.pending.filterIntensity}
    min={0}
    max={100}
    step={1}
    onValueChange={(filterIntensity) => tool.setPending({ filterIntensity })}
    onReset={() => tool.setPending({ filterIntensity: 100 })}
  />
));

/**
 * The keys are stored on the clip and look up `MIRROR_LABELS`, so they must be valid mirror
 * directions. `as const` keeps them as literal types, where plain strings would not be accepted.
 */
const MIRROR_MODES = [
  { key: 'none', picture: IMG_VIDEO_CANVAS_BLUR_NONE },
  { key: 'horizontal', picture: IMG_VIDEO_GRID_ICON_FLIP_HORIZONTAL },
  { key: 'vertical', picture: IMG_VIDEO_GRID_ICON_FLIP_VERTICAL },
  { key: 'both', picture: ICON_WATERMARK_13 },
] as const;

/**
 * The columns follow the number of modes, which keeps them in one row if a mode is added. The
 * picture for 'none' keeps its own colours, while the others take the colour that the tile passes
 * in.
 */
export const MirrorModal = observer(({ tool }: SheetProps) => {
  const { mirrorDirection } = tool.pending;
  return (
    <ToolSheet
      {...frameOf(tool, 'mirror')}
      title="镜像"
      onReset={() => tool.setPending({ mirrorDirection: 'none' })}
    >
      <OptionTiles
        options={MIRROR_MODES}
        columns={MIRROR_MODES.length}
        labelOf={({ key }) => MIRROR_LABELS[key]}
        isSelected={({ key }) => key === mirrorDirection}
        onSelect={({ key }) => tool.setPending({ mirrorDirection: key })}
        renderPicture={({ key, picture }, { color }) => (
          <Image
            source={picture}
            tintColor={key === 'none' ? undefined : color}
            style={styles.icon}
          />
        )}
      />
    </ToolSheet>
  );
});

const styles = StyleSheet.create({
  trim: { gap: spacing.$8, paddingHorizontal: spacing.$6, paddingTop: spacing.$4 },
  length: { color: colors.textDim, textAlign: 'right' },
  thumbnail: { width: '100%', height: '100%', backgroundColor: colors.videoBackground },
  icon: { width: 28, height: 28 },
});
