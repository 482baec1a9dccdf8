/*
 * Lays out the clip joining screen around a `SpliceTool` made from the paths in the route. The
 * stage plays the selected clip, and the player's progress and end events go back to the tool,
 * which loops the clip or moves on. The strip and the buttons below change the tool's state, and
 * the sheets take their visibility from it. With no clip selected, the stage offers two places to
 * pick from, and export is disabled.
 */
import { Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { IMG_VIDEO_GRID_ICON_FOLDER, IMG_VIDEO_GRID_ICON_PHOTO } from '@/theme/pictures';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { StageNotice } from '../common/StageNotice';
import { VideoStage } from '../common/VideoStage';
import { transformOf } from './clips';
import { SpliceTool } from './SpliceTool';
import { FilterPanel, MirrorModal, TrimPanel } from './sheets';
import { ThumbnailList } from './ThumbnailList';
import { ToolBar } from './ToolBar';

/** Joins clips, each with its own range, volume, rotation, mirroring and colours. */
export const VideoSpliceScreen = toolScreen(
  ({ videoPaths }: ToolRouteParams<'VideoSplice'>) => new SpliceTool(videoPaths),
  ({ tool }) => {
    const clip = tool.clips.selected;
    // Muting, rotation and mirroring are applied to the player's view, so they show at once and
    // leave the file unchanged. They are worked out again from the clip on each render.
    const player = clip && {
      muted: clip.muted,
      pictureStyle: { transform: transformOf(clip) },
      onProgress: tool.progressed,
      onEnd: tool.ended,
    };
    return (
      <ToolFrame
        tool={tool}
        title="视频拼接"
        exportTitle="视频拼接中"
        exportDisabled={!clip}
        onExport={tool.export}
        picker={{ assetType: 'Videos', selectionMode: 'multiple' }}
      >
        <VideoStage preview={tool.preview} player={player}>
          {!clip && <EmptyStage tool={tool} />}
        </VideoStage>
        <ToolPanel isReady>
          <ThumbnailList tool={tool} />
          <ToolBar tool={tool} />
        </ToolPanel>
        <TrimPanel tool={tool} />
        <FilterPanel tool={tool} />
        <MirrorModal tool={tool} />
      </ToolFrame>
    );
  },
);

/**
 * Album and files are separate ways in: `pickFile` adds a single video, whereas the frame's picker
 * is set to allow several. `pickFile` can be passed as it is because the tool binds its methods.
 */
const EmptyStage = ({ tool }: { tool: SpliceTool }) => (
  <StageNotice
    picture={<Icon icon="edit_10" size={48} color={colors.palette.neutral500} />}
    text="还没有添加视频"
    hint="请选择视频进行拼接"
  >
    <View style={[$styles.row, styles.sources]}>
      <SourceButton
        text="从相册选择"
        picture={IMG_VIDEO_GRID_ICON_PHOTO}
        onPress={() => tool.visit.openPicker(false)}
      />
      <SourceButton
        text="从文件选择"
        picture={IMG_VIDEO_GRID_ICON_FOLDER}
        onPress={tool.pickFile}
      />
    </View>
  </StageNotice>
);

/**
 * `picture` is an image source here, while `StageNotice` takes a ready element under the same
 * name.
 */
interface SourceButtonProps {
  text: string;
  picture: ImageSourcePropType;
  onPress(): void;
}

/**
 * The whole row reacts to a touch, and the role makes screen readers announce it as a button.
 */
const SourceButton = ({ text, picture, onPress }: SourceButtonProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    onPress={onPress}
    style={[controlStyles.row, styles.source]}
  >
    <Image source={picture} style={styles.picture} />
    <Text text={text} size="14" weight="500" />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  sources: { gap: spacing.$12, marginTop: spacing.$12 },
  source: {
    height: 40,
    gap: spacing.$6,
    paddingHorizontal: spacing.$16,
    borderRadius: radius.$20,
    backgroundColor: colors.white,
  },
  picture: { width: 20, height: 20 },
});
