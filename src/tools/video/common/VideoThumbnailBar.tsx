/*
 * Connects the strip of video frames to a tool's preview, in both directions. The preview counts
 * in seconds and the bar in milliseconds, so times are multiplied by 1000 on the way in and a
 * requested position is divided by 1000 on the way back.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { videoPlayerEvent } from '@/media/player';
import { spacing } from '@/theme';
import { VideoSeekBar, type VideoSeekBarProps } from './VideoSeekBar';
import type { VideoTool } from './VideoTool';

export type VideoThumbnailBarProps = Omit<VideoSeekBarProps, 'height' | 'followsFinger'>;

/** A taller seek bar whose playhead jumps to the touched position. Times are in milliseconds. */
export const VideoThumbnailBar = (props: VideoThumbnailBarProps) => (
  <VideoSeekBar {...props} height={60} followsFinger />
);

interface ToolBarProps {
  tool: VideoTool;
  /** `VideoThumbnailBar` by default. */
  Bar?: typeof VideoThumbnailBar;
}

/** Seek bar connected to a tool's preview. */
export const ToolThumbnailBar = observer(({ tool, Bar = VideoThumbnailBar }: ToolBarProps) => {
  const { frames } = tool;
  // `seek` works without its object because the preview binds its methods automatically.
  const { duration, currentTime, seek } = tool.preview;
  // The duration returns to 0 when another video is shown, so the bar disappears until that one
  // has loaded.
  if (!duration) return null;
  return (
    <View style={styles.bar}>
      <Bar
        frames={frames?.list ?? []}
        loading={frames?.isLoading}
        duration={duration * 1000}
        currentTime={currentTime * 1000}
        onSeek={(milliseconds) => seek(milliseconds / 1000)}
        onDragStart={videoPlayerEvent.pause}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
});
