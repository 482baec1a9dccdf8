/*
 * Draws a page of buttons that try out modals, the clipboard and single routes by hand. The page
 * is built from one table, so a new entry there is enough to get a new button. Handlers get their
 * sample data from this module and mostly report through toasts or modals.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import {
  BackButton,
  Button,
  Header,
  Screen,
  showRewardModal,
  showTicketRewardModal,
  Text,
} from '@/components';
import { resetNotificationPermissionGuide } from '@/screens/feedback';
import { AppConfig } from '@/services/AppConfig';
import { copy } from '@/services/clipboard';
import { navigate } from '@/services/navigation';
import { showImageActivityModal, showToast } from '@/services/overlays';
import { colors, radius, spacing } from '@/theme';

/**
 * Sample data shared by both reward modals.
 */
const REWARD = { award_source: '每日签到奖励', credits: 1234 };

function resetGuide() {
  resetNotificationPermissionGuide();
  showToast('已重置通知弹框缓存', { type: 'success' });
}

async function previewPoster() {
  // HTTP clients keep the part after `#` to themselves, so the picture's size travels with the
  // address without altering the request.
  const close = await showImageActivityModal({
    image: `${AppConfig.ImageCdnUrl}/tamble/imgs/dev/poster.png#width=694&height=888`,
    button_text: '稍后再说',
    dp_actions: [],
    is_force_jump: false,
  });
  // A falsy result is taken to mean that the picture could not be fetched, and no modal is there
  // to be seen. The toast then gives the tap a visible outcome.
  if (!close) showToast('图片预取失败或超时，请检查网络后重试', { type: 'error' });
}

const previewTicket = () =>
  showTicketRewardModal({
    ...REWARD,
    low_award: 50,
    high_award: 150,
    is_high_award: false,
    task_type: 'daily_sign',
    ticket_name: '高倍券',
    rest_ticket_count: 3,
    task_ticket_award: 100,
  });

/**
 * Outer keys are captions and inner keys are button labels. Both double as React keys, which
 * object keys suit because they can't repeat within one object. Sections and buttons appear in the
 * order written here, but a label that is a plain whole number would jump ahead of the others.
 */
const SECTIONS: Record<string, Record<string, () => unknown>> = {
  反馈通知权限弹框测试: { 重置通知弹框缓存: resetGuide },
  '桌面/网页端登录验证码': { 打开登录验证码页: () => navigate('PcAuthCode') },
  剪贴板工具: {
    清空剪贴板: () => copy('', { toastText: '已清空剪贴板' }),
    '复制 Tamble 官网链接': () => copy(AppConfig.WebsiteUrl, { toastText: '链接已复制' }),
  },
  '活动弹窗预览（ModalfyRoot）': {
    showImageActivityModal: previewPoster,
    // Wrapped in a function so that the modal opens on the tap and not while the table is being
    // built.
    showRewardModal: () => showRewardModal({ ...REWARD, award: 100 }),
    showTicketRewardModal: previewTicket,
  },
};

/** For developers. Not linked anywhere, only opened by its route's name. */
export const DevTestScreen = () => (
  <Screen backgroundColor={colors.white} safeAreaEdges={['bottom']}>
    <Header title="DevTest" LeftActionComponent={<BackButton />} />
    <ScrollView contentContainerStyle={styles.column}>
      {Object.entries(SECTIONS).map(([caption, buttons]) => (
        <Fragment key={caption}>
          <Text text={caption} size="14" weight="500" style={styles.caption} />
          {Object.entries(buttons).map(([label, onPress]) => (
            <Button
              key={label}
              type="assistant"
              text={label}
              textProps={{ size: '15', weight: '500' }}
              radius={radius.$12}
              style={styles.button}
              onPress={onPress}
            />
          ))}
        </Fragment>
      ))}
    </ScrollView>
  </Screen>
);

const styles = StyleSheet.create({
  column: { gap: spacing.$12, padding: spacing.$16 },
  caption: { color: colors.textDim },
  button: { height: 48 },
});
