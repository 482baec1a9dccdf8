import { type DeepLinkAction, DeepLinkControllerStatic } from '@/services/deepLinks';

let closeSheet: (() => void) | undefined;
let pendingPreviewModalHideAction: (() => void) | undefined;

/** A preview sheet tells how it is closed; gives what takes that back. */
export function whileSheetShows(close: () => void): () => void {
  closeSheet = close;
  return () => {
    closeSheet = undefined;
  };
}

/** Leads to another screen. The preview sheet has to go first, or it would lie above that screen. */
export function leavePreview(open: () => void): void {
  if (closeSheet) {
    pendingPreviewModalHideAction = open;
    closeSheet();
  } else open();
}

/** When the sheet has gone. */
export function runPendingLeave(): void {
  const open = pendingPreviewModalHideAction;
  pendingPreviewModalHideAction = undefined;
  open?.();
}

export const leaveByActions = (actions: DeepLinkAction[]): void =>
  leavePreview(() => DeepLinkControllerStatic.doActions(actions));
