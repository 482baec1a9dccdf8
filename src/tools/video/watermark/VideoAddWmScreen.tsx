/*
 * Lays out the watermark tool: the video with the watermark drawn over it above, and the play bar,
 * type tabs and settings panel below. `WatermarkSettings` is the single source for both halves:
 * panels change it, and the preview and the export read it. The whole screen slides up while the
 * keyboard is open.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, Keyboard, StyleSheet, useAnimatedValue, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PressableIcon } from '@/components';
import { clamp } from '@/services/clamp';
import { $styles, colors, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { drivenPlayer, PreviewPlayBar } from '../common/PreviewPlayBar';
import { VideoStage } from '../common/VideoStage';
import { videoToolScreen } from '../common/videoToolScreen';
import { FloatWatermarkPanel } from './panels/FloatWatermarkPanel';
import { FullscreenWatermarkPanel } from './panels/FullscreenWatermarkPanel';
import { ImageWatermarkPanel } from './panels/ImageWatermarkPanel';
import { TextWatermarkPanel } from './panels/TextWatermarkPanel';
import { WatermarkPreview } from './preview/WatermarkPreview';
import { WatermarkSettings } from './WatermarkSettings';
import { WatermarkTypeTab } from './WatermarkTypeTab';

/**
 * Upper limit of the shift in points, so that a tall keyboard does not push the video too far out
 * of view.
 */
const MAX_LIFT = 280;

/** Returns how far the screen is moved up to keep the text box above the keyboard. */
function useKeyboardShift(bottomInset: number): Animated.Value {
  // The same animated value is kept for the life of the screen; only its target changes.
  const shift = useAnimatedValue(0);
  useEffect(() => {
    // Moving up means a negative offset, so the sign is turned here and callers pass a positive
    // distance.
    const lift = (by: number) =>
      Animated.timing(shift, { toValue: -by, duration: 250, useNativeDriver: true }).start();
    // The bottom inset is already padding below the panel, so it is subtracted. With an inset of
    // 34, a keyboard of 250 lifts the screen by 216, while one of 336 would give 302 and is
    // limited to 280.
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        lift(clamp(endCoordinates.height - bottomInset, 0, MAX_LIFT)),
      ),
      Keyboard.addListener('keyboardDidHide', () => lift(0)),
    ];
    // Also runs when the inset changes, because the listeners hold the old value and are added
    // anew.
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [bottomInset]);
  return shift;
}

/** Adds a text, a picture, a moving text or a pattern of texts to a video. */
export const VideoAddWmScreen = videoToolScreen({}, ({ tool }) => {
  const { preview } = tool;
  // One instance per screen, so what was entered for each type survives rendering and switching
  // tabs.
  const [settings] = useState(() => new WatermarkSettings(tool));
  const { hasContent, isPreviewHidden } = settings;
  const { bottom } = useSafeAreaInsets();
  const translateY = useKeyboardShift(bottom);
  // False without content, and then nothing is drawn: there is no watermark to hide. Hiding
  // affects the preview only and does not disable the export.
  const eye = hasContent && (
    <PressableIcon
      icon={isPreviewHidden ? 'eye_2' : 'eye_1'}
      size={20}
      color={colors.white}
      accessibilityLabel={isPreviewHidden ? '显示水印' : '隐藏水印'}
      onPress={settings.togglePreview}
      containerStyle={[controlStyles.centered, styles.eye]}
    />
  );
  // The shift wraps the whole tool frame, so video and panel move together and keep their sizes;
  // no layout is recalculated during the animation.
  return (
    <Animated.View style={[$styles.flex1, { transform: [{ translateY }] }]}>
      <ToolFrame
        tool={tool}
        title="视频加水印"
        exportTitle="视频处理中"
        exportDisabled={!hasContent || !preview.isLoaded}
        onExport={settings.export}
        picker={{ assetType: 'Videos' }}
      >
        <View style={styles.upper}>
          <VideoStage
            preview={preview}
            player={drivenPlayer(preview)}
            loadingText="视频加载中..."
            pictureOverlay={<WatermarkPreview settings={settings} preview={preview} />}
            overlay={eye}
          />
        </View>
        <View style={[styles.lower, { paddingBottom: bottom }]}>
          {preview.isLoaded && <PreviewPlayBar preview={preview} />}
          <WatermarkTypeTab
            activeType={settings.type}
            onChange={settings.setType}
            onReset={settings.reset}
          />
          <ActivePanel settings={settings} />
        </View>
      </ToolFrame>
    </Animated.View>
  );
});

/**
 * Observes the settings separately, so typing or dragging can update the panel without rendering
 * the whole screen.
 */
const ActivePanel = observer(({ settings }: { settings: WatermarkSettings }) => {
  const { type, configs, place, change } = settings;
  // Checking `type` here also narrows it for `change`, so each panel can only change the settings
  // of its own type.
  switch (type) {
    // `place` is spread last and replaces the stored position, so the panel shows where the text
    // really lies after it has been kept inside the video.
    case 'text':
      return (
        <TextWatermarkPanel
          config={{ ...configs.text, ...place }}
          onChange={(to) => change(type, to)}
        />
      );
    // The picture's position is corrected in the same way, from its laid out box.
    case 'image':
      return (
        <ImageWatermarkPanel
          config={{ ...configs.image, ...place }}
          onChange={(to) => change(type, to)}
        />
      );
    // Gets its settings without `place`, which describes only the fixed text or picture.
    case 'float':
      return <FloatWatermarkPanel config={configs.float} onChange={(to) => change(type, to)} />;
    case 'fullscreen':
      return (
        <FullscreenWatermarkPanel config={configs.fullscreen} onChange={(to) => change(type, to)} />
      );
  }
});

/**
 * The video area and the panel share the height 4 to 5.
 */
const styles = StyleSheet.create({
  upper: { flex: 4 },
  lower: { flex: 5, marginTop: spacing.$12, backgroundColor: colors.white },
  eye: {
    position: 'absolute',
    top: spacing.$12,
    right: spacing.$12,
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: colors.palette.overlay58,
  },
});
