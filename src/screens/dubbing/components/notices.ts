import { goBack, isActiveRoute } from '@/services/navigation';
import { type ConfirmModalOptions, showConfirmModal } from '@/services/overlays';
import type { RouteName } from '@/services/routes';
import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import type { EditorHandle } from '../editor/EditorLink';
import { BANNER_SIZE } from './BannerDialog';

export const showNotice = (description: string, options?: ConfirmModalOptions): void =>
  void showConfirmModal({
    bannerImage: IMG_MODAL_BANNER_INFO,
    bannerImageStyle: BANNER_SIZE,
    title: '温馨提示',
    description,
    ...options,
  });

/** Asks for confirmation before going back without saving. */
export const confirmLeaving = (description: string): void =>
  showNotice(description, { onConfirm: goBack });

/**
 * Goes back from the screen, after a confirmation if the text has changed. The editor reports the
 * last words, such as those of an input method, only when it has lost the focus.
 */
export async function leaveEditor(
  screen: RouteName,
  editor: EditorHandle | null,
  isChanged: () => boolean,
  description: string,
): Promise<void> {
  editor?.hideKeyboard();
  await editor?.getContents();
  if (!isActiveRoute(screen)) return;
  if (isChanged()) confirmLeaving(description);
  else goBack();
}
