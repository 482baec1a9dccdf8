/*
 * Collects the overlay functions in one object for `drawOverlaysWith`. The `Overlays` type makes
 * the compiler report a missing function or one with an unsuitable signature.
 */
import type { Overlays } from '@/services/overlays';
import { showConfirmModal } from './dialogs/ConfirmModal';
import { showUpdateModal } from './dialogs/UpdateModal';
import { hideLoading, showLoading } from './loading/showLoading';
import { afterDialogsLeft } from './named/openModals';
import { showImageActivityModal } from './server/ImageActivityModal';
import { hasActivityModalField, interceptActivityModals } from './server/interceptActivityModals';
import { showToast } from './toast/showToast';

/** Implements the overlay functions of `services/overlays`. */
export const kitOverlays: Overlays = {
  afterDialogsLeft,
  hasActivityModalField,
  hideLoading,
  interceptActivityModals,
  showConfirmModal,
  // `as never` switches off the type check of `detail`; it is passed on unchanged.
  showImageActivityModal: (detail) => showImageActivityModal(detail as never),
  showLoading,
  showToast,
  showUpdateModal,
};
