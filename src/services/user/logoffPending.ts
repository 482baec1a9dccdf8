import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { fillHooks } from '../hooks';
import { type Close, overlays } from '../overlays';
import { userCancelRevoke } from './api';
import { Session } from './session';

const banner = {
  bannerImage: IMG_MODAL_BANNER_INFO,
  bannerImageStyle: { width: 277, height: 96 },
};

export const stripRequestIdFromMsg = (msg: string): string =>
  msg.replace(/\s*\[rid:[^\]]*\]/g, '').trim();

async function revoke(): Promise<void> {
  overlays.showLoading({ text: '处理中...', type: 'primary' });
  try {
    await userCancelRevoke();
    overlays.showConfirmModal({
      ...banner,
      description: '放弃注销成功，账号已恢复正常，请重新登录',
      confirmButtonText: '我知道了',
      hideCancelButton: true,
      onConfirm: () => void Session.shared().logout(),
    });
  } catch {
    // The request layer has told the reason.
  } finally {
    overlays.hideLoading();
  }
}

/** The account is waiting to be deleted; the user may still withdraw that. */
export const showAccountLogoffPendingModal = (msg: string): Close =>
  overlays.showConfirmModal({
    ...banner,
    title: '您的账号已提交注销申请',
    tipText: stripRequestIdFromMsg(msg),
    cancelButtonText: '取消',
    confirmButtonText: '放弃注销',
    onConfirm: () => void revoke(),
  });

fillHooks({ showLogoffPending: showAccountLogoffPendingModal });
