/*
 * Shows the segments of a finished split with a player, a grid and two ways to export. The player
 * takes its source from `tool.runs.current` and reports progress, state changes and the end to the
 * tool, whose `isPaused` in turn drives both the player and the disc. Both buttons call
 * `tool.export` and differ only in the job they pass.
 */
import { observer } from 'mobx-react-lite';
import { fileUri } from '@/media';
import { VideoView } from '@/platform/views';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { RunBar } from '@/tools/common/split/RunBar';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { AudioToolFrame } from '../common/AudioToolFrame';
import { DiscCard, hiddenPlayer } from '../common/DiscCard';
import { rejoinJob, saveAllJob } from './audioSplitJobs';
import { SplitResultTool } from './SplitResultTool';
import { SubsectionResultGrid } from './SubsectionResultGrid';

/**
 * Result of splitting a sound. Segments can be played, reordered, and saved separately or joined.
 */
export const AudioSubsectionResultScreen = toolScreen(
  (params: ToolRouteParams<'AudioSubsectionResult'>) => new SplitResultTool(params),
  ({ tool }) => (
    <AudioToolFrame
      tool={tool}
      title="分割结果"
      exportTitle="导出音频中"
      footer={
        tool.runs.segments.length > 0 && (
          <BottomBar>
            <BarButton
              outlined
              text="保存分割"
              icon="download_1"
              onPress={() => tool.export(saveAllJob)}
            />
            <BarButton text="合成导出" icon="share_1" onPress={() => tool.export(rejoinJob)} />
          </BottomBar>
        )
      }
    >
      <RunBar runs={tool.runs} onShowRun={tool.showRun} />
      <SegmentPlayer tool={tool} />
      <SubsectionResultGrid tool={tool} />
    </AudioToolFrame>
  ),
);

/**
 * A separate observer, so that progress updates redraw this card rather than the whole screen.
 */
const SegmentPlayer = observer(({ tool }: { tool: SplitResultTool }) => {
  // Without a current segment the card stays, with a duration of 0 and no player in it.
  const { outputPath, duration = 0 } = tool.runs.current ?? {};
  const { isPaused, currentTime } = tool;
  // The path as key makes React mount a new player for another segment, so nothing is carried over
  // from the old one. An error pauses the tool, so the disc doesn't go on as if the sound were
  // playing.
  return (
    <DiscCard
      isPaused={isPaused}
      currentTime={currentTime}
      duration={duration / 1000}
      onToggle={tool.handlePlayPause}
    >
      {!!outputPath && (
        <VideoView
          key={outputPath}
          ref={tool.connect}
          source={{ uri: fileUri(outputPath) }}
          paused={isPaused}
          onProgress={tool.progressed}
          onPlaybackStateChanged={tool.changed}
          onEnd={tool.handleAudioEnd}
          onError={tool.pause}
          style={hiddenPlayer}
        />
      )}
    </DiscCard>
  );
});
