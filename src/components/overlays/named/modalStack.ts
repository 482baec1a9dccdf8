/*
 * Maps dialog names to their components and default back behaviour, which `ModalViews` looks up on
 * render and on a back press.
 */
import type { ComponentType } from 'react';
import { ConfirmModal } from '../dialogs/ConfirmModal';
import { UpdateModal } from '../dialogs/UpdateModal';
import { RewardModal } from '../rewards/RewardModal';
import { TicketRewardModal } from '../rewards/TicketRewardModal';
import { ImageActivityModal } from '../server/ImageActivityModal';
import { RichDialogModal } from '../server/RichDialogModal';
import type { ModalName } from './modalParams';
import type { BackBehavior, OpenModal } from './OpenModal';

/**
 * Pairs each component with the `OpenModal` of its own name, so it receives the matching params.
 */
type ModalStack = {
  [Name in ModalName]: {
    modal: ComponentType<{ modal: OpenModal<Name> }>;
    backBehavior: BackBehavior;
  };
};

/** The named dialogs. A feature adds its own with `registerModal`. */
export const modalStack: Partial<ModalStack> = {
  RichDialogModal: { modal: RichDialogModal, backBehavior: 'none' },
  ConfirmModal: { modal: ConfirmModal, backBehavior: 'none' },
  UpdateModal: { modal: UpdateModal, backBehavior: 'none' },
  ImageActivityModal: { modal: ImageActivityModal, backBehavior: 'none' },
  RewardModal: { modal: RewardModal, backBehavior: 'pop' },
  TicketRewardModal: { modal: TicketRewardModal, backBehavior: 'pop' },
};

/**
 * Replaces an existing entry. The table is not observable, so register before the dialog opens: a
 * dialog already drawn does not re-render because of it.
 */
export function registerModal<Name extends ModalName>(name: Name, entry: ModalStack[Name]): void {
  modalStack[name] = entry;
}
