/*
 * Shows the runs of a storyboard, with a player for the current segment, the grid of its run and
 * buttons to export it. The first function turns the route's parameters into a
 * `StoryboardResults`, and the second draws it. The bar, the player and the grid share that one
 * object, so a tap in the grid changes what the player shows, and the end of a video moves the
 * selection.
 */
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/theme';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { ToolFrame } from '@/tools/common/frame/ToolFrame';
import { RunBar } from '@/tools/common/split/RunBar';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { HomeButton } from '../common/HomeButton';
import { StageAndCards } from '../common/StageAndCards';
import { mirrored, SplitResultGrid } from './SplitResultGrid';
import { StoryboardResults } from './StoryboardResults';

/**
 * Result of splitting a video. Segments can be played, reordered, and saved separately or as one
 * video.
 */
export const VideoStoryboardResultScreen = toolScreen(
  (results: ToolRouteParams<'VideoStoryboardResult'>) => new StoryboardResults(results),
  ({ tool }) => {
    // The player flips a mirrored segment by style, without a new file. Both exports are offered
    // only when the run has segments, as their handlers don't check for an empty list. The
    // handlers are passed unbound here, which works because `StoryboardResults` binds them.
    const { runs } = tool;
    return (
      <ToolFrame
        tool={tool}
        title="分镜结果"
        exportTitle="导出视频中"
        rightAccessory={<HomeButton />}
      >
        <View style={styles.runBar}>
          <RunBar runs={runs} onShowRun={tool.showRun} />
        </View>
        <StageAndCards
          preview={tool.preview}
          player={{
            onEnd: tool.handleVideoEnd,
            pictureStyle: runs.current?.isMirrored && mirrored,
          }}
          loadingText="视频加载中..."
        >
          <SplitResultGrid results={tool} />
        </StageAndCards>
        {runs.segments.length > 0 && (
          <BottomBar>
            <BarButton outlined text="保存分镜" onPress={tool.handleSaveAll} />
            <BarButton text="合成导出" onPress={tool.handleExportVideo} />
          </BottomBar>
        )}
      </ToolFrame>
    );
  },
);

const styles = StyleSheet.create({ runBar: { paddingHorizontal: spacing.page } });
