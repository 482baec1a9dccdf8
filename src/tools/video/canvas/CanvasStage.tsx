/*
 * Draws the canvas in layers: background, video and edge, with a loading notice or the eyedropper
 * on top. The stage reports its layout to `preview`, from which the settings derive the canvas and
 * picture sizes; until these are known, the layers use filling styles. The eyedropper gets the
 * same picture size as the video, so its positions match what is seen, and hands the picked colour
 * back to the settings.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { clamp } from '@/services/clamp';
import { controlStyles } from '@/tools/common/controls/look';
import { hasSize } from '@/tools/common/geometry';
import { drivenPlayer } from '../common/PreviewPlayBar';
import { videoToolPreviewStyles as stage } from '../common/previewStyles';
import { StageNotice } from '../common/StageNotice';
import type { VideoPreview } from '../common/VideoPreview';
import { PreviewPlayer } from '../common/VideoStage';
import type { CanvasSettings } from './CanvasSettings';
import { ColorPickerOverlay } from './ColorPickerOverlay';

interface CanvasStageProps {
  preview: VideoPreview;
  settings: CanvasSettings;
}

/** A still frame represents the blurred video. */
const Background = observer(({ settings }: { settings: CanvasSettings }) => {
  const { blurValue, backgroundColor } = settings;
  if (!blurValue) return <View style={[StyleSheet.absoluteFill, { backgroundColor }]} />;
  // Read in this small component, so that a new frame during playback redraws the background and
  // not the player.
  const uri = settings.currentFrame;
  // A blur of 50 gives a radius of 7. Values below 7 would round down to 0 and are raised to 1, so
  // even a weak blur stays visible.
  const radius = clamp(Math.floor(blurValue / 7), 1, 15);
  // Without a frame nothing is drawn, not even the chosen colour.
  return uri ? <Image source={{ uri }} blurRadius={radius} style={styles.blurred} /> : null;
});

/** The canvas fitted into the stage, with the video centred on it. */
export const CanvasStage = observer(({ preview, settings }: CanvasStageProps) => {
  const { canvasSize, pictureSize } = settings;
  const isFitted = hasSize(canvasSize);
  // Cancelling the eyedropper returns to the colour chooser, while picking a colour closes the
  // chooser altogether.
  return (
    <View
      style={[stage.previewCard, stage.previewVideoStage]}
      onLayout={({ nativeEvent }) => preview.layOut(nativeEvent.layout)}
    >
      <View
        testID="canvas"
        style={[
          stage.videoSizedWrapper,
          controlStyles.centered,
          isFitted ? canvasSize : stage.videoSizedWrapperFill,
        ]}
      >
        <Background settings={settings} />
        <View testID="video-preview" style={isFitted ? pictureSize : stage.videoSizedWrapperFill}>
          <PreviewPlayer preview={preview} player={drivenPlayer(preview)} />
        </View>
        <View style={stage.edge} />
      </View>
      {!preview.isLoaded && !preview.hasFailed && <StageNotice isBusy text="视频加载中..." />}
      {settings.chooser === 'eyedropper' && (
        <ColorPickerOverlay
          size={pictureSize}
          thumbnailUri={settings.currentFrame}
          onPickColor={settings.setColor}
          onCancel={() => settings.openChooser('color')}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  // Enlarged, because a blur makes the edges transparent.
  blurred: { ...StyleSheet.absoluteFill, transform: [{ scale: 1.2 }] },
});
