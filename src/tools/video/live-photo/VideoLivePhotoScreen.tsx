/*
 * Previews a video as a live photo, with a badge that shows the chosen cover frame. One
 * `LivePhoto` holds the range and the cover position: the player follows the range, the panel
 * edits it, and the badge extracts a new picture when the cover time changes. The header's export
 * button is disabled, and a banner below it gives the reason.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Icon, Text } from '@/components';
import { VideoToolHeader } from '@/media/frame';
import { clamp } from '@/services/clamp';
import { colors, radius, spacing } from '@/theme';
import { controlStyles } from '@/tools/common/controls/look';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { VideoStage } from '../common/VideoStage';
import type { VideoTool } from '../common/VideoTool';
import { videoToolScreen } from '../common/videoToolScreen';
import { CoverPicture } from './CoverPicture';
import { LivePhoto } from './LivePhoto';
import { LivePhotoPanel } from './LivePhotoPanel';

/**
 * Lets the user choose the range and the cover of a live photo. The export isn't supported on this
 * phone.
 */
export const VideoLivePhotoScreen = videoToolScreen(
  { frames: { prefix: 'livephoto' } },
  ({ tool }) => {
    const { preview } = tool;
    // Created once per mount, so that the chosen range and cover survive later renders.
    const [photo] = useState(() => new LivePhoto(preview));
    // Runs again when the duration changes, because a range set while it is 0 ends at 0. Each run
    // resets the length to the default and the custom cover time to half of the range's end.
    useEffect(photo.begin, [preview.duration]);
    // About a third of the window, within limits: a window of 800 gives 288 and is raised to 302,
    // 1000 gives 360, and 1300 gives 468 and is lowered to 440.
    const height = clamp(Math.round(useWindowDimensions().height * 0.36), 302, 440);
    return (
      <ToolFrame
        tool={tool}
        header={({ onBack }) => <Header onBack={onBack} />}
        picker={{ assetType: 'Videos' }}
      >
        <VideoStage
          preview={preview}
          player={{ onProgress: photo.range.follow, onEnd: photo.range.restart }}
          loadingText="视频加载中..."
          overlay={<CoverBadge tool={tool} photo={photo} />}
        />
        <ToolPanel height={height} isReady={preview.isLoaded} showsSpinner={!preview.hasFailed}>
          <LivePhotoPanel photo={photo} frames={tool.frames} height={height} />
        </ToolPanel>
      </ToolFrame>
    );
  },
);

const Header = ({ onBack }: { onBack(): void }) => (
  <>
    <VideoToolHeader
      title="视频转 Live Photo"
      onBack={onBack}
      exportDisabled
      exportBgColor={colors.textHint}
    />
    <View style={[controlStyles.row, styles.banner]}>
      <Icon icon="warning_1" size={16} />
      <Text text="Live Photo 是 iOS 特有功能，当前设备不支持" size="12" style={styles.warning} />
    </View>
  </>
);

/**
 * An observer of its own, so that a new cover picture renders the badge without the whole screen.
 */
const CoverBadge = observer(({ tool, photo }: { tool: VideoTool; photo: LivePhoto }) => {
  const [cover] = useState(() => new CoverPicture(tool));
  const { coverTime } = photo;
  // `void` drops the promise, since an effect may return nothing but a cleanup function. Times
  // that change quickly need no delay here, as `show` skips the ones that are outdated.
  useEffect(() => void cover.show(coverTime), [coverTime]);
  // There is no picture until the first extraction succeeds.
  if (!cover.uri) return null;
  return (
    <View style={styles.badge}>
      <Image testID="cover-picture" source={{ uri: cover.uri }} style={styles.picture} />
      <Text text="封面" size="10" style={styles.badgeText} />
    </View>
  );
});

const styles = StyleSheet.create({
  banner: {
    gap: spacing.$6,
    marginHorizontal: spacing.page,
    padding: spacing.$8,
    borderRadius: radius.$8,
    backgroundColor: colors.errorBackground,
  },
  warning: { color: colors.error },
  badge: {
    position: 'absolute',
    top: spacing.$12,
    right: spacing.$12,
    padding: spacing.$4,
    borderRadius: radius.$8,
    backgroundColor: colors.palette.overlay58,
    pointerEvents: 'none',
  },
  picture: { width: 48, height: 48, borderRadius: radius.$4 },
  badgeText: { color: colors.white, textAlign: 'center' },
});
