/*
 * Shows how a speech synthesis is going, using three modals fed by observable state of the shared
 * controller. The full and the trial run each have a waiting dialog that follows `isWaiting` and
 * closes through `run.stop`, which ends the polling but not the work on the server. What comes
 * next, such as another screen or the failure dialog, is put off until the modal reports that it
 * has hidden. The parent component holds the flag that orders these steps.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CloseCircle, Modal, Text, useAfterHiding, useHasPassed } from '@/components';
import { Lottie } from '@/platform/views';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { JSON_DUBBING_LOADING } from '@/theme/animations';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import { BannerDialog, DialogButton, DialogLink } from '../components/BannerDialog';
import { CREATE_TIMEOUT_MS, type TaskMode } from '../model/api';
import {
  buildDubbingFailFeedbackContent,
  formatPeiyinSettingsFromPage,
} from '../records/failFeedback';
import { DubbingContentController } from './DubbingContentController';
import type { TaskRun } from './TaskRun';

const PATIENCE_MS = 30_000;

/** Returns whether the task has been running long enough to offer a way out. */
const useCanClose = ({ isWaiting, taskMode }: TaskRun, delays: Record<TaskMode, number>) =>
  useHasPassed(isWaiting ? delays[taskMode] : undefined);

interface WaitProps {
  onModalHide(): void;
}

const LoadingModal = observer(({ onModalHide }: WaitProps) => {
  const run = DubbingContentController.shared().synthesis.full;
  // With a sync task the way out is offered after 30 seconds, with an async one without delay.
  // Until the creation request answers, `taskMode` is still that of the previous task.
  const canClose = useCanClose(run, { sync: PATIENCE_MS, async: 0 });
  const next = useAfterHiding();
  const isAsync = run.taskMode === 'async';
  // The navigation is remembered before the stop, because stopping clears `isWaiting` and so
  // starts the hiding that ends in `hidden`, where the remembered action runs.
  function openRecords() {
    next.remember(() => navigate('DubbingRecords'));
    run.stop();
  }
  function hidden() {
    onModalHide();
    next.run();
  }
  return (
    <Modal isVisible={run.isWaiting} onModalHide={hidden}>
      <BannerDialog
        picture={<Lottie source={JSON_DUBBING_LOADING} style={styles.animation} />}
        title="语音合成中..."
        description={
          isAsync
            ? '正在为您生成语音，您可以退出当前界面，\n结果将在「配音记录」中展示'
            : '正在为您生成语音，马上就好...'
        }
        onClose={canClose ? run.stop : undefined}
      >
        <DialogButton
          text={isAsync ? '稍后查看' : '耐心等待，即将完成'}
          disabled={!isAsync}
          onPress={run.stop}
        />
        {isAsync && <DialogLink text="去配音记录查看 >" onPress={openRecords} />}
      </BannerDialog>
    </Modal>
  );
});

const TryLoading = observer(({ onModalHide }: WaitProps) => {
  const run = DubbingContentController.shared().synthesis.trial;
  // The delays differ from those of the full run: a sync trial can be closed after
  // CREATE_TIMEOUT_MS, an async one after 30 seconds.
  const canClose = useCanClose(run, { sync: CREATE_TIMEOUT_MS, async: PATIENCE_MS });
  return (
    <Modal isVisible={run.isWaiting} backdropOpacity={0} onModalHide={onModalHide}>
      <View style={styles.trial}>
        <ActivityIndicator size="large" color={colors.tint} />
        <Text text="试听生成中..." size="14" weight="500" />
        {canClose && <CloseCircle style={styles.trialClose} onPress={run.stop} />}
      </View>
    </Modal>
  );
});

/**
 * Reads voice, emotion, music and settings at the moment of the call, so the text describes the
 * current choice and not a snapshot of the failed request. Parts that aren't selected are passed
 * as undefined.
 */
function feedbackText(store: DubbingContentController): string {
  return buildDubbingFailFeedbackContent({
    scene: '配音页-生成失败',
    anchorName: store.voice.selectedAnchor?.voice_name,
    voiceId: store.voice.selectedAnchor?.voice_id,
    failReason: store.synthesis.failReason,
    settingsSummary: formatPeiyinSettingsFromPage({
      ...store.voice.settings,
      emotion_title: store.voice.selectedEmotion?.emotion_title,
      background_music_name: store.voice.selectedBackgroundMusic?.title,
    }),
  });
}

const FailModal = observer(({ isHeld }: { isHeld: boolean }) => {
  const store = DubbingContentController.shared();
  const { isFailModalVisible, failReason, closeFailModal } = store.synthesis;
  const next = useAfterHiding();
  // The action is stored first and runs from `onModalHide`, so the next screen doesn't open while
  // this modal is still on display.
  function closeAnd(action: () => void) {
    next.remember(action);
    closeFailModal();
  }
  return (
    <Modal
      isVisible={isFailModalVisible && !isHeld}
      onError={closeFailModal}
      onModalHide={next.run}
    >
      <BannerDialog
        bannerImage={IMG_MODAL_BANNER_QUESTION}
        title="配音生成出现小问题"
        onClose={closeFailModal}
      >
        <Text
          text={
            failReason || '配音生成失败，请检查文案是否有敏感词\n或特殊字符，也可联系客服解决哦'
          }
          size="13"
          style={styles.reason}
        />
        <DialogButton text="联系客服" onPress={() => closeAnd(toKeFu)} />
        <DialogLink
          text="反馈问题"
          rightIconProps={{ icon: 'arrow_blue', size: 14 }}
          onPress={() =>
            closeAnd(() => navigate('Feedback', { initialContent: feedbackText(store) }))
          }
        />
      </BannerDialog>
    </Modal>
  );
});

/** The two waiting dialogs, and the failure dialog, which opens after they have closed. */
export const SynthesisDialogs = observer(() => {
  const { full, trial } = DubbingContentController.shared().synthesis;
  const isWaiting = full.isWaiting || trial.isWaiting;
  // Stays true from the start of a wait until the waiting dialog has hidden, which is later than
  // the end of `isWaiting`. In that gap a failure may already be known, but its dialog is held
  // back.
  const [isWaitShown, setWaitShown] = useState(false);
  // Set during rendering, not in an effect, so React renders again with the flag before it renders
  // the children. The second condition prevents an endless loop.
  if (isWaiting && !isWaitShown) setWaitShown(true);
  // If another run is waiting by the time a dialog has hidden, the next render sets the flag
  // again.
  const hidden = () => setWaitShown(false);
  return (
    <>
      <LoadingModal onModalHide={hidden} />
      <TryLoading onModalHide={hidden} />
      <FailModal isHeld={isWaitShown} />
    </>
  );
});

const styles = StyleSheet.create({
  animation: { width: 200, height: 110 },
  trial: {
    alignSelf: 'center',
    alignItems: 'center',
    gap: spacing.$12,
    padding: spacing.$24,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
    boxShadow: `0px 4px 24px ${colors.palette.overlay20}`,
  },
  trialClose: { top: spacing.$6, right: spacing.$6 },
  reason: {
    alignSelf: 'stretch',
    padding: spacing.$10,
    borderRadius: radius.$10,
    lineHeight: 20,
    textAlign: 'center',
    color: colors.error,
    backgroundColor: colors.errorBackground,
  },
});
