/*
 * Leaving the feedback form may first pass through a one-time dialog about notifications, whose
 * answer is remembered in storage.
 */
import { goBack } from '@/services/navigation';
import { showConfirmModal } from '@/services/overlays';
import {
  checkAndRequestNotificationPermission,
  checkNotificationPermission,
} from '@/services/permissions';
import { getStorage, removeStorage, setStorage } from '@/services/storage';

const ANSWERED = 'feedback-notification-permission-guide-shown';

export const resetNotificationPermissionGuide = (): void => removeStorage(ANSWERED);

/**
 * Closes the form after a submission. The first time, it asks for the notification permission
 * before.
 */
export async function tryShowNotificationPermissionGuide(isFormShown: () => boolean) {
  // A stored answer skips the permission check, and a failing check counts as settled, so the form
  // still closes.
  const isSettled = getStorage(ANSWERED) || (await checkNotificationPermission().catch(() => true));
  if (!isFormShown()) return;
  if (isSettled) return goBack();

  function leave() {
    setStorage(ANSWERED, true);
    // The user may have left while the dialog or permission request was open; going back then
    // would close another screen.
    if (isFormShown()) goBack();
  }
  showConfirmModal({
    title: '开启通知权限',
    description:
      '开启后可及时收到反馈处理进度、审核结果和客服回复。你也可以随时在系统设置中关闭通知。',
    confirmButtonText: '去开启',
    cancelButtonText: '暂不开启',
    onConfirm: () => checkAndRequestNotificationPermission().then(leave, leave),
    onCancel: leave,
  });
}
