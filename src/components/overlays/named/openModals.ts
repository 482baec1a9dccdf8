import { makeAutoObservable, observableRef, when } from 'mobx';
import { single } from '@/services/single';
import { Layers } from '../layers';
import type { ModalName, ModalParams } from './modalParams';
import { OpenModal } from './OpenModal';

/** The server's answers bring these, several at a time: they come one after another. */
const comesInTurn: ReadonlySet<ModalName> = new Set([
  'RichDialogModal',
  'ImageActivityModal',
  'RewardModal',
  'TicketRewardModal',
]);

/** The open named dialogs; the newest lies on top. */
export class OpenModals {
  static readonly shared = single(() => new OpenModals());
  private opened: OpenModal[] = [];

  constructor() {
    makeAutoObservable<this, 'opened'>(this, { opened: observableRef }, { autoBind: true });
  }

  /** From the lowest to the highest. */
  get all(): OpenModal[] {
    return this.opened.filter(({ phase }) => phase !== 'closed');
  }

  get top(): OpenModal | undefined {
    return this.all.at(-1);
  }

  /** The one that the user sees and acts on. */
  get front(): OpenModal | undefined {
    return this.all.findLast(({ phase }) => phase !== 'waiting');
  }

  get isAnyLeaving(): boolean {
    return this.all.some(({ phase }) => phase === 'leaving');
  }

  hasTurn({ id, name }: OpenModal): boolean {
    const isBefore = (other: OpenModal) => other.id < id && comesInTurn.has(other.name);
    return !comesInTurn.has(name) || !this.all.some(isBefore);
  }

  add(modal: OpenModal): void {
    this.opened = [...this.all, modal];
  }
}

/**
 * Opens a dialog above everything that is open and gives the function that closes just this one.
 * While another dialog or sheet still moves out, the new one waits for it.
 */
export function openModal<Name extends ModalName>(
  name: Name,
  params: ModalParams[Name],
): () => void {
  const modal = new OpenModal(name, params) as unknown as OpenModal;
  const modals = OpenModals.shared();
  modals.add(modal);
  const isFree = () => !isAnyDialogLeaving() && modals.hasTurn(modal);
  // In the next turn: whoever opens one dialog from another often closes the other right after.
  setTimeout(() => when(isFree, modal.show));
  return modal.closeModal;
}

const isAnyDialogLeaving = (): boolean =>
  OpenModals.shared().isAnyLeaving || Layers.shared().isAnyLeaving;

export const afterDialogsLeft = (): Promise<void> => when(() => !isAnyDialogLeaving());

/** Closes the newest open dialog of that name, if there is one. */
export function closeModal(name: ModalName): void {
  const isOpen = (modal: OpenModal) => modal.name === name && modal.phase !== 'leaving';
  OpenModals.shared().all.findLast(isOpen)?.closeModal();
}
