import { MainConfigStore } from '../config';
import { showConfirmModal } from '../overlays';
import type { PermissionMessage } from './messages';
import { check, type PermissionSet, request } from './service';

/** While an app store reviews the app, it must explain a permission before requesting it. */
export const isAndroidReviewing = (): boolean => MainConfigStore.shared().isReviewing;

/** Explains a permission; resolves whether the user agrees to be asked for it. */
export const showPermissionAlert = (message: PermissionMessage): Promise<boolean> =>
  new Promise((resolve) => {
    showConfirmModal({
      title: message.title,
      description: message.message,
      confirmButtonText: message.agreeText,
      cancelButtonText: message.rejectText,
      onConfirm: () => resolve(true),
      onClose: () => resolve(false),
    });
  });

export async function requestPermissionWithAlert(
  message: PermissionMessage,
  set: PermissionSet,
): Promise<boolean> {
  if (isAndroidReviewing() && !(await showPermissionAlert(message))) return false;
  return (await check(set)) || request(set);
}
