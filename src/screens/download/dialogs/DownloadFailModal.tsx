/*
 * Presents the failure of one download, taken from the controller, with two ways on: feedback
 * about that item or contact with support. The support page waits until the dialog has gone, by
 * way of an action kept on the controller.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import { DownloadController } from '../manager/DownloadController';
import { DialogButton } from './DialogButton';
import { ResultDialog } from './ResultDialog';

/** Shows why a download failed, and how to contact support. */
export const DownloadFailModal = observer(() => {
  const controller = DownloadController.shared();
  const { isFailReasonModalVisible, failReasonItem } = controller;

  // Runs after each hide, whichever way the dialog was closed; without a stored action it does
  // nothing.
  function runPending() {
    const action = controller.pendingFailModalHideAction;
    // Cleared before the call, so the action runs once and may itself store a new one without
    // losing it.
    controller.pendingFailModalHideAction = undefined;
    action?.();
  }

  function askSupport() {
    // Stored before closing, because the hide callback looks for it there.
    controller.pendingFailModalHideAction = toKeFu;
    controller.setFailReasonModalVisible(false);
  }

  // A missing or empty error message falls back to "未知错误", and without an item the feedback button
  // does nothing.
  return (
    <ResultDialog
      isVisible={isFailReasonModalVisible}
      banner={IMG_MODAL_BANNER_QUESTION}
      title="下载出现小问题"
      onClose={() => controller.setFailReasonModalVisible(false)}
      onModalHide={runPending}
    >
      <View style={styles.reason}>
        <Text
          text={failReasonItem?.errorMessage || '未知错误'}
          size="13"
          weight="500"
          numberOfLines={5}
          style={styles.reasonText}
        />
      </View>
      <DialogButton
        type="secondary"
        text="去反馈问题"
        onPress={() => failReasonItem && controller.didItemFeedbackButtonClicked(failReasonItem)}
      />
      <Button
        type="text"
        text="联系客服"
        textProps={{ size: '13', weight: '500' }}
        rightIconProps={{ icon: 'arrow_blue', size: 10 }}
        hitSlop={8}
        onPress={askSupport}
      />
    </ResultDialog>
  );
});

const styles = StyleSheet.create({
  reason: {
    width: 250,
    padding: spacing.$10,
    borderRadius: radius.$10,
    backgroundColor: '#FFF6F2',
  },
  reasonText: { lineHeight: 20, textAlign: 'center', color: colors.error },
});
