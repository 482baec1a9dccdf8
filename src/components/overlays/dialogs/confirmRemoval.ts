/*
 * Asks for confirmation of a removal, using the shared confirmation dialog with a removal banner
 * and error colours on the confirm button. `onConfirm` is passed on as it is.
 */
import { showConfirmModal } from '@/services/overlays';
import { colors } from '@/theme';
import { IMG_MODAL_BANNER_REMOVE } from '@/theme/pictures';

export const confirmRemoval = (
  description: string,
  confirmButtonText: string,
  onConfirm: () => void,
  title = '温馨提示',
): void => {
  showConfirmModal({
    bannerImage: IMG_MODAL_BANNER_REMOVE,
    bannerImageStyle: { width: 277, height: 96 },
    title,
    description,
    confirmButtonText,
    confirmButtonStyle: { backgroundColor: colors.errorBackground },
    confirmButtonTextStyle: { color: colors.error },
    onConfirm,
  });
};
