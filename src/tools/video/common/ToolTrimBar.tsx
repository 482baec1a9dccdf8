/*
 * Selects a part of a video on a bar lined with its frames, alone or as a block in a tool's panel.
 * The TrimRange holds the selection and supplies the bar's props, so these components keep no
 * state of their own.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import { FrameRow } from '@/tools/common/timeline/FrameRow';
import { TrimBar, type TrimBarProps } from '@/tools/common/timeline/TrimBar';
import type { TrimRange } from '@/tools/common/timeline/TrimRange';
import type { VideoFrames } from '@/tools/common/timeline/VideoFrames';
import type { VideoTool } from './VideoTool';

/**
 * A playheadRange from the caller replaces one in range.barProps, because it is spread later.
 * onDragStart comes last, so neither can replace the pause.
 */
interface VideoTrimBarProps extends Pick<TrimBarProps, 'playheadRange'> {
  range: TrimRange;
  frames?: VideoFrames;
}

/** Selects a range on the video's frames; touching it pauses the player. */
export const VideoTrimBar = observer(({ range, frames, ...bar }: VideoTrimBarProps) => (
  <TrimBar {...range.barProps} {...bar} onDragStart={videoPlayerEvent.pause}>
    <FrameRow frames={frames?.list ?? []} loading={!!frames?.isLoading} />
  </TrimBar>
));

/** The trim bar in a tool's panel, with the selected length below. */
export const ToolTrimBar = observer(({ tool, range }: { tool: VideoTool; range: TrimRange }) => {
  // Until the duration is known, there is nothing to select from.
  if (!tool.preview.duration) return null;
  // The range counts in milliseconds but formatDuration gets seconds: a length of 6000 is passed
  // as 6.
  return (
    <View style={styles.panel}>
      <VideoTrimBar range={range} frames={tool.frames} />
      <Text
        text={`总时长：${formatDuration(range.length / 1000)}`}
        size="12"
        style={styles.length}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { paddingHorizontal: spacing.$16, paddingVertical: spacing.$12 },
  length: { marginTop: spacing.$8, color: colors.textDim, textAlign: 'right' },
});
