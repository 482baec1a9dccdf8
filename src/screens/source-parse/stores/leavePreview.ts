import { type DeepLinkAction, DeepLinkControllerStatic } from '@/services/deepLinks';

let closeSheet: (() => void) | undefined;
let pendingPreviewModalHideAction: (() => void) | undefined;

/** Registers how to close the open preview sheet. Returns a function that unregisters it. */
export function whileSheetShows(close: () => void): () => void {
  closeSheet = close;
  return () => {
    closeSheet = undefined;
  };
}

/** Opens another screen once the preview sheet has closed. */
export function leavePreview(open: () => void): void {
  if (closeSheet) {
    pendingPreviewModalHideAction = open;
    closeSheet();
  } else open();
}

/** To be called when the sheet is hidden. */
export function runPendingLeave(): void {
  const open = pendingPreviewModalHideAction;
  pendingPreviewModalHideAction = undefined;
  open?.();
}

export const leaveByActions = (actions: DeepLinkAction[]): void =>
  leavePreview(() => DeepLinkControllerStatic.doActions(actions));
