/*
 * Forms the public entry of the overlays and connects them to `services/overlays`. Importing it
 * has a side effect: `drawOverlaysWith` hands the implementations over, so that code calling the
 * service functions reaches the components without importing them. Other members are simply passed
 * on from their modules.
 */
import { drawOverlaysWith } from '@/services/overlays';
import { showConfirmModal } from './dialogs/ConfirmModal';
import { showUpdateModal } from './dialogs/UpdateModal';
import { hideLoading, showLoading } from './loading/showLoading';
import { showImageActivityModal } from './server/ImageActivityModal';
import { hasActivityModalField, interceptActivityModals } from './server/interceptActivityModals';
import { showToast } from './toast/showToast';

export type {
  Close,
  ConfirmModalOptions,
  LoadingOptions,
  ToastOptions,
  UpdateModalOptions,
} from '@/services/overlays';
export type { DeepLinkAction } from './actions/DeepLinkAction';
export { DeepLinkControllerStatic } from './actions/DeepLinkController';
export { PageMap } from './actions/PageMap';
export { offerShownScreen, type ShownScreens } from './actions/shownScreens';
export { EnhancementToolMap, type ToolLaunchEntry, ToolLaunchMap } from './actions/toolMaps';
export { showInnerPush } from './banner/InnerPush';
export type { InnerPushDetail } from './banner/InnerPushDetail';
export { ConfirmCard, type ConfirmCardProps } from './dialogs/ConfirmCard';
export { Loading, type LoadingProps } from './loading/Loading';
export { AD_LOADING_CLOSABLE_AFTER_MS, computeLoadingAutoHideMs } from './loading/showLoading';
export * from './modal/dialogSize';
export { Modal, type ModalProps } from './modal/Modal';
export { ModalfyRoot } from './named/ModalfyRoot';
export type { ModalName, ModalParams } from './named/modalParams';
export { modalStack } from './named/modalStack';
export { closeModal, openModal } from './named/openModals';
export { OverlayRoot } from './OverlayRoot';
export type { AwardDetail, TicketAwardDetail } from './rewards/details';
export { showRewardModal } from './rewards/RewardModal';
export { showTicketRewardModal } from './rewards/TicketRewardModal';
export type { ImageActivityDetail, RichDialogButton, RichDialogDetail } from './server/details';
export { getImageRatio } from './server/imageUrl';
export { showRichDialogModal } from './server/RichDialogModal';
export { showOverlayModal } from './showOverlayModal';
export { Toast, type ToastProps } from './toast/Toast';
/**
 * These are imported first and exported here because the registration below needs them as local
 * names, which `export ... from` does not create.
 */
export {
  hasActivityModalField,
  hideLoading,
  interceptActivityModals,
  showConfirmModal,
  showImageActivityModal,
  showLoading,
  showToast,
  showUpdateModal,
};

// Runs while the module is evaluated, so once per app start however often it is imported. An
// overlay function of the services can draw something only after an implementation was handed
// over.
drawOverlaysWith({
  hasActivityModalField,
  hideLoading,
  interceptActivityModals,
  showConfirmModal,
  // The cast only satisfies the type checker. Nothing checks `detail` at run time, so its shape
  // has to fit what `showImageActivityModal` reads.
  showImageActivityModal: (detail) => showImageActivityModal(detail as never),
  showLoading,
  showToast,
  showUpdateModal,
});
