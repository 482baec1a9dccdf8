/*
 * Shows dialogs with a common banner and title, one of them for leaving a page with unsaved
 * changes.
 */
import { goBack } from '@/services/navigation';
import { type ConfirmModalOptions, showConfirmModal } from '@/services/overlays';
import { IMG_MODAL_BANNER_INFO } from '@/theme/pictures';
import { BANNER_SIZE } from './BannerDialog';

/**
 * `options` are spread last, so they can replace the defaults. The outcome is reported through
 * their callbacks, not by a return value.
 */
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
