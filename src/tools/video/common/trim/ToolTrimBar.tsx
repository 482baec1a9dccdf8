/*
 * Connects a tool's player and its TrimRange to the TrimBar. The tool counts in seconds and the
 * bar in milliseconds, so times are multiplied by 1000 on the way in and a seek is divided again.
 * Dragging pauses playback.
 */
import { observer } from 'mobx-react-lite';
import { videoPlayerEvent } from '@/media';
import type { VideoTool } from '../VideoTool';
import { TrimBar } from './TrimBar';
import type { TrimRange } from './TrimRange';

/** The bar of a tool that keeps a part of its video. */
export const ToolTrimBar = observer(({ tool, range }: { tool: VideoTool; range: TrimRange }) => {
  const { frames, duration, currentTime, seek } = tool;
  // Without a duration there is no scale on which to place the handles.
  if (!duration) return null;
  return (
    <TrimBar
      frames={frames?.list ?? []}
      loading={frames?.isLoading}
      duration={duration * 1000}
      startTime={range.startTime}
      endTime={range.endTime}
      currentTime={currentTime * 1000}
      onTrimChange={range.change}
      onSeek={(milliseconds) => seek(milliseconds / 1000)}
      onDragStart={videoPlayerEvent.pause}
    />
  );
});
