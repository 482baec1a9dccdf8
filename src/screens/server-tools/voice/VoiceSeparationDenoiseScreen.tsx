/*
 * Shows one audio tool screen in two modes, voice separation and noise removal, and keeps its
 * state in a `VoiceToolController`. The route params go into `controller.show`, which sets the
 * mode, the audio and possibly a finished record. The buttons then pick another audio or start a
 * task, and the player reports the duration that the task input will use. As the screen is an
 * observer, changes of `task` and `wait` redraw the result area and the waiting dialogs.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListEmpty, ScrollPage, Text, WideButton } from '@/components';
import { AudioQuickPlayer } from '@/media/player';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import {
  AudioVideoToolRecordsHeaderButton,
  recordStateOf,
  syncAudioToolParsingBadge,
  TaskStatusStrip,
  TaskWaitDialogs,
  type VoiceTask,
} from '@/tasks';
import { $styles, colors, spacing } from '@/theme';
import { TitledCard } from '../common/cards';
import { AudioToolResultCard, type Track } from './AudioToolResultCard';
import { textsOf, type VoiceToolMode } from './modes';
import { VoiceToolController } from './VoiceToolController';

/** Separates voice and accompaniment, or removes noise. */
export const VoiceSeparationDenoiseScreen = observer(
  ({ route: { params } }: ScreenProps<'VoiceSeparationDenoise'>) => {
    // The initializer runs once per mounted screen. Creating the controller directly in the render
    // would drop the audio and the running wait on each redraw.
    const [controller] = useState(() => new VoiceToolController());
    // Runs before the paint, so the generic texts for a missing mode don't flash up first. New
    // params call `show` again on the same controller, which replaces the audio and the task.
    useLayoutEffect(() => controller.show(params ?? {}), [params]);
    const { mode, audio, task, wait } = controller;
    // `mode` is still undefined in the first render; the dependency makes the effect run again
    // once `show` has set it. `void` keeps the return value of the sync from being taken for a
    // cleanup function.
    useFocusEffect(useCallback(() => void (mode && syncAudioToolParsingBadge(mode)), [mode]));
    const { title, actionName, resultHint } = textsOf(mode);

    return (
      <ScrollPage
        title={title}
        headerAction={mode && <AudioVideoToolRecordsHeaderButton historyType={mode} />}
      >
        {!!audio && (
          <AudioQuickPlayer audioPath={audio} onDurationChange={controller.setDuration} />
        )}
        <View style={styles.buttons}>
          <WideButton
            type="secondary"
            text="重新上传"
            style={styles.again}
            onPress={controller.pickAnotherAudio}
          />
          <WideButton
            text={actionName}
            disabled={!audio || wait.isWaiting}
            style={$styles.flex1}
            onPress={controller.startTask}
          />
        </View>
        {task ? <Result task={task} mode={mode} /> : <ListEmpty text={resultHint} />}
        <TaskWaitDialogs
          wait={wait}
          isDismissible={!mode || !audio}
          title={`${title}中...`}
          description={
            '正在为您处理，您可以退出当前界面，\n结果将显示在当前页面底部，也可在「历史记录」中查看'
          }
          onNavigateRecords={() => navigate('AudioToolRecords', { historyType: mode })}
        />
      </ScrollPage>
    );
  },
);

function Result({ task, mode }: { task: VoiceTask; mode?: VoiceToolMode }) {
  const state = recordStateOf(task.status);
  if (state === 'pending') return <TaskStatusStrip status="pending" />;
  if (state === 'failed') return <TaskStatusStrip status="failed" text="处理失败" />;
  // Denoising yields one sound and separation two, in different fields of the task. Any of them
  // may be missing.
  const urls: [Track, string | undefined][] =
    mode === 'voice-denoise'
      ? [['denoised', task.result_url]]
      : [
          ['voice', task.result_voice_url],
          ['accompaniment', task.result_bg_url],
        ];
  // Drops tracks without a URL: with a voice but no accompaniment, one card is left.
  const cards = urls.flatMap(([track, url]) =>
    url ? <AudioToolResultCard key={track} track={track} audioUrl={url} /> : [],
  );
  if (cards.length) return cards;
  return (
    <TitledCard title="处理结果">
      <Text text="暂无可用结果链接" size="13" style={styles.none} />
    </TitledCard>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.$12 },
  again: { width: 124 },
  none: { color: colors.textHint },
});
