/*
 * Builds the screen where clips are picked, ordered into a list and joined with transitions. One
 * `TransitionTool` made from the route's video paths holds the state, and the stage, the clip list
 * and the controls read it and call back into it. The number of loaded clips decides what is
 * offered: export, preview and the transition controls need at least two.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { StageNotice } from '../common/StageNotice';
import { VideoStage } from '../common/VideoStage';
import { TransitionDurationSlider, TransitionSelector } from './controls';
import { TransitionTool } from './TransitionTool';
import { TransitionVideoList } from './TransitionVideoList';

/** Joins clips with transitions. */
export const VideoTransitionScreen = toolScreen(
  ({ videoPaths }: ToolRouteParams<'VideoTransition'>) => new TransitionTool(videoPaths),
  ({ tool }) => {
    // Counts loaded clips, not requested paths. With 0 clips the picker demands 2, since one
    // cannot be joined; with 1 or more it accepts a single addition.
    const count = tool.clips.items.length;
    return (
      <ToolFrame
        tool={tool}
        title="视频转场"
        waitingText="请选择至少 2 个视频"
        exportTitle="视频转场合成中"
        exportDisabled={count < 2 || tool.clips.isLoading}
        onExport={tool.handleExport}
        picker={{
          assetType: 'Videos',
          selectionMode: 'multiple',
          minSelectCount: count ? 1 : 2,
          maxSelectCount: 10,
        }}
      >
        <VideoStage preview={tool.preview} player={{ repeat: true, autoPlay: tool.isPreviewMode }}>
          <StageLayers tool={tool} />
        </VideoStage>
        <ToolPanel isReady>
          <TransitionVideoList tool={tool} />
          {count > 1 && (
            <View style={styles.controls}>
              <TransitionSelector tool={tool} />
              <TransitionDurationSlider tool={tool} />
            </View>
          )}
        </ToolPanel>
      </ToolFrame>
    );
  },
);

/**
 * Observes the tool itself, because the `tool` prop stays the same object while its clips, preview
 * mode and rendering state change.
 */
const StageLayers = observer(({ tool }: { tool: TransitionTool }) => {
  const { clips, isPreviewMode } = tool;
  // Must come before the empty check, or a list that is still loading would be reported as a
  // failure.
  if (clips.isLoading) return <StageNotice isBusy text="加载视频中..." />;
  if (!clips.items.length) {
    return <StageNotice text="未能加载视频" hint="请返回后重试或选择其他素材" />;
  }
  // A single clip has no joint, so there is neither a duration to estimate nor an effect to
  // preview.
  if (clips.items.length === 1) {
    return <StageNotice text="转场需要至少2个视频" hint="请在下方再添加一段视频" />;
  }
  // `outputDuration` is in milliseconds and the formatter gets seconds, so 3017 is passed as
  // 3.017. While a preview renders, the notice replaces the button, so it cannot be started twice
  // from here.
  return (
    <>
      <Text
        text={`预计输出时长: ${formatDuration(tool.outputDuration / 1000)}`}
        size="12"
        style={styles.estimate}
      />
      {tool.rendering.isRunning ? (
        <StageNotice isBusy text="正在生成预览..." />
      ) : (
        <Button
          type={isPreviewMode ? 'danger' : 'primary'}
          text={isPreviewMode ? '返回编辑' : '预览效果'}
          textProps={{ size: '13', weight: '500' }}
          onPress={isPreviewMode ? tool.leavePreview : tool.generatePreview}
          style={styles.preview}
        />
      )}
    </>
  );
});

/**
 * The estimate lies over the bottom of the video and ignores touches, so they reach what is below
 * it.
 */
const styles = StyleSheet.create({
  controls: { gap: spacing.$10, paddingBottom: spacing.$10 },
  estimate: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    paddingVertical: spacing.$2,
    color: colors.white,
    backgroundColor: colors.scrim,
    textAlign: 'center',
    pointerEvents: 'none',
  },
  preview: {
    position: 'absolute',
    top: spacing.$10,
    right: spacing.$10,
    height: 28,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$14,
  },
});
