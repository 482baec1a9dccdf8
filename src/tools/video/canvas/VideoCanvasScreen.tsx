/*
 * Lets the user place a video on a canvas of another aspect ratio and export it. One
 * CanvasSettings object links the parts: the ratio selector and the two sheets change it, the
 * stage receives it for the preview, and canvasJob reads it when the export starts. Its chooser
 * value decides which sheet is visible, so the colour and blur sheets never show together.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import { IMG_VIDEO_CANVAS_TOOL_BLUR, IMG_VIDEO_CANVAS_TOOL_COLOR } from '@/theme/pictures';
import { ColorSheet } from '@/tools/common/color/ColorSheet';
import { IconBar } from '@/tools/common/controls/IconBar';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { AspectRatioSelector } from '@/tools/common/layouts/AspectRatioSelector';
import { askForAlbum } from '@/tools/common/visit/albumPermission';
import { PreviewPlayBar } from '../common/PreviewPlayBar';
import { VideoSeekBar } from '../common/VideoSeekBar';
import type { VideoTool } from '../common/VideoTool';
import { videoToolScreen } from '../common/videoToolScreen';
import { BlurSheet } from './BlurSheet';
import { ASPECT_RATIOS, CanvasSettings } from './CanvasSettings';
import { CanvasStage } from './CanvasStage';
import { canvasJob } from './canvasJob';
import { ImageColorPicker } from './Eyedropper';

/**
 * Places a video on a canvas with another aspect ratio, with a colour or a blurred copy as
 * background.
 */
export const VideoCanvasScreen = videoToolScreen(
  {
    // Large, because colours are picked from them on the whole stage.
    frames: { prefix: 'canvas', at: 'middle', size: 1080 },
    permission: askForAlbum(0),
  },
  ({ tool }) => {
    const { preview } = tool;
    // The initializer runs once per mount, so the choices outlast re-renders. Creating the object
    // directly in the body would reset them on each render.
    const [settings] = useState(() => new CanvasSettings(tool));
    // These methods are called without their object, so CanvasSettings has to keep them bound. The
    // same holds for setBlur, setColor and closeChooser below.
    const { ratio, setRatio, openChooser } = settings;
    // canvasJob takes the settings apart at the moment of the tap, so later changes don't reach an
    // export that is already running.
    return (
      <ToolFrame
        tool={tool}
        title="调整画布"
        exportTitle="视频处理中"
        onExport={() => tool.export(canvasJob(settings))}
        picker={{ assetType: 'Videos' }}
      >
        <CanvasStage preview={preview} settings={settings} />
        <ToolPanel height={270} isReady={preview.isLoaded}>
          <VideoControls tool={tool} />
          <AspectRatioSelector
            ratios={ASPECT_RATIOS}
            selectedRatio={ratio}
            onSelectRatio={setRatio}
          />
          <ToolBar
            onColorPress={() => openChooser('color')}
            onBlurPress={() => openChooser('blur')}
          />
        </ToolPanel>
        <BackgroundSheets settings={settings} thumbnailUri={tool.frames?.list[0]} />
      </ToolFrame>
    );
  },
);

/**
 * Reads currentTime here and not in the screen, so that progress during playback doesn't by itself
 * re-render the stage and the sheets. Without frames the seek bar gets an empty list.
 */
const VideoControls = observer(({ tool: { preview, frames } }: { tool: VideoTool }) => (
  <>
    <PreviewPlayBar preview={preview} />
    <View style={styles.strip}>
      <VideoSeekBar
        frames={frames?.list ?? []}
        loading={frames?.isLoading}
        height={41}
        duration={preview.duration}
        currentTime={preview.currentTime}
        onSeek={preview.seek}
        onDragStart={preview.pause}
      />
    </View>
  </>
));

const ToolBar = (props: { onColorPress(): void; onBlurPress(): void }) => (
  <IconBar
    items={[
      { label: '颜色填充', icon: IMG_VIDEO_CANVAS_TOOL_COLOR, onPress: props.onColorPress },
      { label: '模糊填充', icon: IMG_VIDEO_CANVAS_TOOL_BLUR, onPress: props.onBlurPress },
    ]}
  />
);

/**
 * Without ImageColorPicker, onPickColor is undefined. Otherwise it opens the 'eyedropper' chooser,
 * for which neither sheet is visible.
 */
const BackgroundSheets = observer(
  ({ settings, thumbnailUri }: { settings: CanvasSettings; thumbnailUri?: string }) => (
    <>
      <BlurSheet
        visible={settings.chooser === 'blur'}
        selectedBlur={settings.blurValue}
        thumbnailUri={thumbnailUri}
        onSelectBlur={settings.setBlur}
        onClose={settings.closeChooser}
      />
      <ColorSheet
        visible={settings.chooser === 'color'}
        hasBackdrop={false}
        selectedColor={settings.backgroundColor}
        onSelectColor={settings.setColor}
        onPickColor={ImageColorPicker && (() => settings.openChooser('eyedropper'))}
        onClose={settings.closeChooser}
      />
    </>
  ),
);

const styles = StyleSheet.create({
  strip: { paddingHorizontal: spacing.$16, paddingVertical: spacing.$6 },
});
