/*
 * Start page for splitting a video into shots. With a video path in the route it shows a looping
 * preview, the mode card and the start button; without one it shows a notice instead. The form and
 * the dialogs share one `AiStoryboard`: the button starts the task, and the dialogs follow the
 * same `wait` that keeps the button disabled. The header and the dialogs both lead to the records
 * under the same history type.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { DeferredContainer, Screen } from '@/components';
import { VideoToolHeader } from '@/media/frame';
import { goBack, navigate } from '@/services/navigation';
import {
  AudioVideoToolRecordsHeaderButton,
  syncAudioToolParsingBadge,
  TaskWaitDialogs,
} from '@/tasks';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { PageNotice } from '../common/PageNotice';
import { StageAndCards } from '../common/StageAndCards';
import { AiStoryboard, HISTORY_TYPE } from './AiStoryboard';
import { ModeCard } from './ModeCard';

/** Uploads a video to be split into shots, and waits for the result. */
export const VideoAiStoryboardScreen = toolScreen(
  ({ videoPath }: ToolRouteParams<'VideoAiStoryboard'>) => new AiStoryboard(videoPath),
  ({ tool }) => {
    // Runs each time the screen gains focus, including a return from another page. Without
    // `useCallback` the effect would run again after every render, and `void` drops the promise
    // because an effect may only return a cleanup function.
    useFocusEffect(useCallback(() => void syncAudioToolParsingBadge(HISTORY_TYPE), []));
    return (
      <Screen>
        <VideoToolHeader
          title="AI视频分镜"
          onBack={goBack}
          rightAccessory={<AudioVideoToolRecordsHeaderButton historyType={HISTORY_TYPE} />}
        />
        {tool.videoPath ? (
          <DeferredContainer>
            <Form tool={tool} />
          </DeferredContainer>
        ) : (
          <PageNotice text="暂无视频" hint="请从工具落地页选择视频后进入" />
        )}
        <TaskWaitDialogs
          wait={tool.wait}
          title="视频分镜处理中..."
          description={
            '正在为您处理视频分镜，您可以退出当前界面，\n成功后将自动进入结果页，也可在「历史记录」查看。'
          }
          onNavigateRecords={() => navigate('AudioToolRecords', { historyType: HISTORY_TYPE })}
        />
      </Screen>
    );
  },
);

/**
 * The button stays disabled while the wait is busy and as long as it holds a failure, so no second
 * task can be started from here before the failure has been cleared.
 */
const Form = observer(({ tool }: { tool: AiStoryboard }) => (
  <>
    <StageAndCards preview={tool.video.preview} player={{ repeat: true }} height={220}>
      <ModeCard tool={tool} />
    </StageAndCards>
    <BottomBar>
      <BarButton
        text="开始视频分镜"
        disabled={tool.wait.isBusy || tool.wait.failureFeedback !== undefined}
        onPress={tool.startAiStoryboardTask}
      />
    </BottomBar>
  </>
));
