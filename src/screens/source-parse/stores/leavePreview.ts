import { type DeepLinkAction, DeepLinkControllerStatic } from '@/services/deepLinks';
import { SourceParseController } from './SourceParseController';

/** Leads to another screen. The preview sheet has to go first, or it would lie above that screen. */
export function leavePreview(open: () => void): void {
  const controller = SourceParseController.shared();
  if (controller.isPreviewModalVisible) {
    controller.pendingPreviewModalHideAction = open;
    controller.setPreviewModalVisible(false);
  } else open();
}

export const leaveByActions = (actions: DeepLinkAction[]): void =>
  leavePreview(() => DeepLinkControllerStatic.doActions(actions));
