import { useRef } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button, CloseCircle, DialogCard, Divider, Modal, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing, timing } from '@/theme';
import { IMG_MODAL_BANNER_QUESTION } from '@/theme/pictures';
import { dialogStyles } from './dialogStyles';

export const TASK_FAIL_KEFU_STANDARD_TITLE = '任务失败';
export const TASK_FAIL_KEFU_STANDARD_DESCRIPTION =
  '任务失败，可重新提交、联系客服或反馈问题协助排查';
export const TASK_FAIL_KEFU_STANDARD_NOTICE_BODY =
  '1. 请检查网络或稍后重试提交\n2. 可在历史记录中查看、删除或重新生成';

export interface TaskFailKefuModalProps {
  visible: boolean;
  title: string;
  description: string;
  noticeTitle?: string;
  /** Without this text, no notice is shown. */
  noticeBody?: string;
  primaryButtonText?: string;
  /** Called by the main button instead of `onClose`. */
  onPressPrimary?(): void;
  /** Also called before each of the two links is followed. The caller has to hide the dialog. */
  onClose(): void;
  /** Whether the back key and a tap outside close the dialog. */
  isDismissible?: boolean;
  /** Opens customer service by default. */
  onPressContactKefu?(): void;
  /** Called once the dialog has closed; opens an empty feedback form by default. */
  onPressFeedback?(): void;
}

const linkLabel = { size: '14' };

/** Dialog for a failed task, with links to customer service and the feedback form. */
export function TaskFailKefuModal(props: TaskFailKefuModalProps) {
  // Keep the last visible props for the closing animation, as the caller resets them at once.
  const shown = useRef(props);
  if (props.visible) shown.current = props;
  const { title, description, noticeTitle = '注意事项', noticeBody, onClose } = shown.current;
  const { primaryButtonText = '我知道了', onPressPrimary = onClose } = shown.current;
  const { onPressContactKefu = toKeFu, onPressFeedback = () => navigate('Feedback') } = props;

  function contactKefu() {
    onClose();
    onPressContactKefu();
  }

  function giveFeedback() {
    onClose();
    setTimeout(onPressFeedback, timing.quick);
  }

  return (
    <Modal
      isVisible={props.visible}
      onBackdropPress={props.isDismissible ? onClose : undefined}
      onError={onClose}
    >
      <DialogCard>
        <CloseCircle onPress={() => onClose()} />
        <Image
          source={IMG_MODAL_BANNER_QUESTION}
          resizeMode="contain"
          style={dialogStyles.banner}
        />
        <Text text={title} size="20" weight="500" style={dialogStyles.title} />
        <ScrollView style={styles.texts} contentContainerStyle={styles.column}>
          <Text text={description} size="13" style={styles.description} />
          {!!noticeBody && (
            <View style={styles.notice}>
              <Text text={noticeTitle} size="14" weight="500" />
              <Text text={noticeBody} size="13" style={styles.noticeBody} />
            </View>
          )}
        </ScrollView>
        <Button
          type="secondary"
          text={primaryButtonText}
          textProps={{ weight: '500' }}
          style={dialogStyles.button}
          onPress={() => onPressPrimary()}
        />
        <View style={styles.links}>
          <Button
            type="text"
            text="联系客服"
            textProps={linkLabel}
            style={dialogStyles.link}
            onPress={contactKefu}
          />
          <Divider vertical />
          <Button
            type="text"
            text="反馈问题"
            textProps={linkLabel}
            style={dialogStyles.link}
            onPress={giveFeedback}
          />
        </View>
      </DialogCard>
    </Modal>
  );
}

const styles = StyleSheet.create({
  texts: { alignSelf: 'stretch', flexGrow: 0, maxHeight: 200, marginHorizontal: -spacing.$20 },
  column: { gap: spacing.$12 },
  description: {
    paddingHorizontal: spacing.$10,
    textAlign: 'center',
    lineHeight: 20,
    color: colors.error,
  },
  notice: {
    marginHorizontal: spacing.$20,
    gap: spacing.$6,
    padding: spacing.$12,
    borderRadius: radius.$10,
    backgroundColor: colors.fill,
  },
  noticeBody: { lineHeight: 20, color: colors.textDim },
  links: { flexDirection: 'row', alignItems: 'center' },
});
