import { makeAutoObservable, observableRef, when } from 'mobx';
import { onLifecycle } from '@/services/lifecycle';
import { OpenScreens } from '@/services/OpenScreens';
import { single } from '@/services/single';
import { Layers } from '../layers';
import type { ModalName, ModalParams } from './modalParams';
import { MODAL_ENTER_MS, OpenModal } from './OpenModal';

/** Dialogs that server responses open, often several at once: they are shown one after another. */
const comesInTurn: ReadonlySet<ModalName> = new Set([
  'RichDialogModal',
  'ImageActivityModal',
  'RewardModal',
  'TicketRewardModal',
]);

/**
 * Dialogs that may stay open while one of their buttons opens a screen, which they would cover. All
 * others stay above every screen.
 */
const belongsToScreen: ReadonlySet<ModalName> = new Set([
  'ConfirmModal',
  'FirstDownloadModal',
  'RichDialogModal',
]);

/** The open named dialogs; the latest one is on top. */
export class OpenModals {
  static readonly shared = single(() => new OpenModals());
  private opened: OpenModal[] = [];

  constructor() {
    makeAutoObservable<this, 'opened'>(this, { opened: observableRef }, { autoBind: true });
    onLifecycle('accountChanged', () => {
      for (const modal of this.all)
        if (modal.isOfAccount && modal.owners.length) void modal.closeModal();
    });
    OpenScreens.shared().watch(() => this.all);
  }

  /** From bottom to top. */
  get all(): OpenModal[] {
    return this.opened.filter(({ phase }) => phase !== 'closed');
  }

  get top(): OpenModal | undefined {
    return this.all.at(-1);
  }

  /** The top dialog that is visible. */
  get front(): OpenModal | undefined {
    return this.all.findLast(({ phase, isHidden }) => phase !== 'waiting' && !isHidden);
  }

  get isAnyLeaving(): boolean {
    return this.all.some(({ phase }) => phase === 'leaving');
  }

  hasTurn({ id, name }: OpenModal): boolean {
    const isBefore = (other: OpenModal) =>
      other.id < id && comesInTurn.has(other.name) && !other.isHidden;
    return !comesInTurn.has(name) || !this.all.some(isBefore);
  }

  add(modal: OpenModal): void {
    this.opened = [...this.all, modal];
  }
}

/**
 * Opens a dialog on top and returns the function that closes it. The dialog waits until the exit
 * animations of others are finished.
 */
export function openModal<Name extends ModalName>(
  name: Name,
  params: ModalParams[Name],
  onClose?: () => void,
): () => void {
  const modal = new OpenModal(name, params) as unknown as OpenModal;
  if (onClose) modal.addListener('onClose', onClose);
  const modals = OpenModals.shared();
  modals.add(modal);
  const isFree = () => !isAnyDialogLeaving() && modals.hasTurn(modal);
  const show = () => {
    modal.show();
    if (!belongsToScreen.has(name)) return;
    const openedOn = OpenScreens.shared().currentKey;
    // Nobody could press a button yet, so a screen that has opened meanwhile is the caller's, like
    // the result that a server's dialog came with. The dialog stays above it.
    const own = () => modal.setOwners(OpenScreens.shared().currentKey, openedOn);
    setTimeout(own, MODAL_ENTER_MS);
  };
  // Delayed, because the caller often closes another dialog right after opening this one.
  setTimeout(() => when(isFree, show));
  return modal.closeModal;
}

const isAnyDialogLeaving = (): boolean =>
  OpenModals.shared().isAnyLeaving || Layers.shared().isAnyLeaving;

export const afterDialogsLeft = (): Promise<void> => when(() => !isAnyDialogLeaving());

/** Closes the latest open dialog with this name, if there is one. */
export function closeModal(name: ModalName): void {
  const isOpen = (modal: OpenModal) => modal.name === name && modal.phase !== 'leaving';
  OpenModals.shared().all.findLast(isOpen)?.closeModal();
}
