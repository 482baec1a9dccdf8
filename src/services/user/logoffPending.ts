import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { type Close, hideLoading, showConfirmModal, showLoading } from '../overlays';
import { reportFailure } from '../request';
import { userCancelRevoke } from './api';
import { Session } from './session';

const banner = {
  bannerImage: IMG_MODAL_BANNER_INFO,
  bannerImageStyle: { width: 277, height: 96 },
  outlivesScreen: true,
};

export const stripRequestIdFromMsg = (msg: string): string =>
  msg.replace(/\s*\[rid:[^\]]*\]/g, '').trim();

async function revoke(): Promise<void> {
  showLoading({ text: '处理中...', type: 'primary' });
  try {
    await userCancelRevoke();
    showConfirmModal({
      ...banner,
      description: '放弃注销成功，账号已恢复正常，请重新登录',
      confirmButtonText: '我知道了',
      hideCancelButton: true,
      onConfirm: () => void Session.shared().expire(),
    });
  } catch (error) {
    reportFailure(error);
  } finally {
    hideLoading();
  }
}

let closeShown: Close | undefined;

/**
 * Tells the user that his account is due for deletion, and lets him revoke that. The server refuses
 * every call then, so this opens nothing while the dialog is open.
 */
export function showAccountLogoffPendingModal(msg: string): Close {
  closeShown ??= showConfirmModal({
    ...banner,
    title: '您的账号已提交注销申请',
    tipText: stripRequestIdFromMsg(msg),
    cancelButtonText: '取消',
    confirmButtonText: '放弃注销',
    onConfirm: () => void revoke(),
    onClose() {
      closeShown = undefined;
    },
  });
  return closeShown;
}
