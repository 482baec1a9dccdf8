/*
 * Draws the agreement, the progress and the failure of a voice cloning. The dialogs keep no state
 * of their own: they observe the shared `CloneContentController` and call its methods. The
 * agreement follows a flag of the controller, while the other two follow `attempt.dialog`, whose
 * single value keeps them from being open together. `CloneDialogs` mounts all three side by side,
 * and each decides by itself whether it is visible.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Modal, Radio, Text } from '@/components';
import { Lottie } from '@/platform/views';
import { navigate } from '@/services/navigation';
import { formatTaskFailFeedback, TaskFailKefuModal } from '@/tasks';
import { colors, spacing } from '@/theme';
import { JSON_PARSING_LOADING } from '@/theme/animations';
import { IMG_MODAL_BANNER_DUBBING_CLONE_SUCCESS, IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { BannerDialog, DialogButton, TALL_BANNER_SIZE } from '../components/BannerDialog';
import { CloneContentController } from './CloneContentController';

/**
 * Joined with line breaks, so that a single `Text` shows all the terms.
 */
const TERMS = [
  '使用声音克隆功能，即表示您已阅读并同意本协议的全部条款：',
  '1、上传的音频必须是您本人真实声音的录音，不得克隆他人的声音；冒用他人声音产生的法律后果由您自行承担。',
  '2、克隆声音仅限您本人在本平台内合法使用，不得用于诈骗、诽谤、侵权或其他违法用途。',
  '3、您授予平台为提供克隆与配音服务所必需的、免费且非独占的技术处理权利，包括对上传音频进行分析、训练与合成。',
  '4、平台有权监督克隆声音的使用情况，一经发现滥用，可立即停用该克隆声音或封禁账号。',
  '5、克隆效果取决于原始音频质量与录制环境，平台不对克隆结果作任何保证。',
  '6、任何人如认为克隆声音侵犯其合法权益，可联系客服，平台核实后将依法采取措施。',
  '7、本协议未尽事宜，以《用户服务协议》为准。',
].join('\n');

const CONSENT = '我已阅读，并遵守协议内容';

/**
 * The button is only dimmed until the box is ticked, not disabled; the controller ignores the tap.
 * Closing the dialog needs no reset of the tick, because the controller clears it before the next
 * opening.
 */
const AgreementModal = observer(() => {
  const store = CloneContentController.shared();
  // Limits the terms to 30% of the window height, for example 240 of 800, and the rest scrolls.
  // The checkbox and the button therefore stay in view.
  const maxHeight = useWindowDimensions().height * 0.3;
  const close = () => store.setCloneAgreeModalVisible(false);
  return (
    <Modal isVisible={store.isCloneAgreeModalVisible} onBackdropPress={close}>
      <BannerDialog
        bannerImage={IMG_MODAL_BANNER_INFO}
        bannerImageStyle={styles.banner}
        title="声音克隆使用须知（必看）"
        onClose={close}
      >
        <ScrollView bounces={false} style={{ maxHeight }}>
          <Text text={TERMS} size="12" style={styles.terms} />
        </ScrollView>
        <View style={styles.consent}>
          <Radio
            size={18}
            checked={store.isAgree}
            accessibilityLabel={CONSENT}
            onChange={store.setAgree}
          />
          <Text text={CONSENT} size="12" weight="500" style={styles.consentText} />
        </View>
        <DialogButton
          type="primary-linear-gradient"
          text="同意协议 开始克隆"
          style={!store.isAgree && styles.unready}
          onPress={store.didAgreeAndCloneButtonClicked}
        />
      </BannerDialog>
    </Modal>
  );
});

/**
 * One `Modal` serves both phases. When `hasSucceeded` turns true, `dialog` is still "progress", so
 * the content changes without the modal closing and opening again.
 */
const CloneLoadingModal = observer(() => {
  const { dialog, hasSucceeded, queryCount, closeProgress } =
    CloneContentController.shared().attempt;
  // Every way out calls `closeProgress`, which itself tells a running attempt from a finished one.
  // The title omits a count of 0, so a number appears only once the first query has been sent, and
  // the third query gives "声音克隆中...3".
  return (
    <Modal isVisible={dialog === 'progress'} onError={closeProgress}>
      {hasSucceeded ? (
        <BannerDialog
          bannerImage={IMG_MODAL_BANNER_DUBBING_CLONE_SUCCESS}
          bannerImageStyle={TALL_BANNER_SIZE}
          title="声音克隆成功"
          description={'可在「主播列表」-「我的克隆」\n里查看全部克隆主播'}
          onClose={closeProgress}
        >
          <DialogButton type="primary-linear-gradient" text="立即查看" onPress={closeProgress} />
        </BannerDialog>
      ) : (
        <BannerDialog
          picture={<Lottie source={JSON_PARSING_LOADING} style={TALL_BANNER_SIZE} />}
          title={`声音克隆中...${queryCount || ''}`}
          description={'您的专属声音正在制作中\n请耐心等待...'}
          onClose={closeProgress}
        >
          <DialogButton type="assistant" text="克隆中..." onPress={closeProgress} />
        </BannerDialog>
      )}
    </Modal>
  );
});

/**
 * A reason of nothing but spaces is trimmed to an empty string and replaced by the fallback. The
 * task id is undefined if the attempt failed before the server had created a task, for instance
 * during the upload.
 */
const buildCloneFailFeedbackContent = (failure: { taskId?: string; failReason: string }) =>
  formatTaskFailFeedback('声音克隆失败', '声音克隆页', [
    ['失败原因', failure.failReason.trim() || '未返回具体原因'],
    ['克隆任务ID', failure.taskId],
  ]);

/**
 * The raw message goes into the feedback text and the description, which each have their own
 * fallback for an empty one. Closing clears `attempt.dialog` but keeps the details until the next
 * run.
 */
const CloneFailModal = observer(() => {
  const { attempt } = CloneContentController.shared();
  const { message, taskId } = attempt.cloneFailDetail;
  const initialContent = buildCloneFailFeedbackContent({ taskId, failReason: message });
  return (
    <TaskFailKefuModal
      visible={attempt.dialog === 'failure'}
      title="声音克隆失败"
      description={message || '声音克隆失败，请稍后再试'}
      noticeBody={'1. 请保持录制环境安静\n2. 结合所选台词，请用普通话有感情地朗读'}
      primaryButtonText="重新克隆"
      onClose={() => attempt.show(undefined)}
      onPressFeedback={() => navigate('Feedback', { initialContent })}
    />
  );
});

export const CloneDialogs = () => (
  <>
    <AgreementModal />
    <CloneLoadingModal />
    <CloneFailModal />
  </>
);

const styles = StyleSheet.create({
  banner: { width: 160, height: 66 },
  terms: { lineHeight: 20, color: colors.textDim },
  consent: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  consentText: { color: colors.tint },
  unready: { opacity: 0.6 },
});
