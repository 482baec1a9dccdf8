import { makeAutoObservable, when } from 'mobx';
import { OpenScreens, type ScreenOverlay } from '@/services/OpenScreens';
import type { ConfirmModalOptions } from '@/services/overlays';
import { UserStore } from '@/services/user';
import type { ModalName, ModalParams } from './modalParams';

/**
 * Whether the back key and taps on the backdrop close the dialog ("pop") or do nothing ("none").
 */
export type BackBehavior = 'none' | 'pop';

/** Milliseconds of the entrance, during which the dialog ignores touches. */
export const MODAL_ENTER_MS = 250;
export const MODAL_LEAVE_MS = 200;

let lastId = 0;

/** One open instance of a named dialog. The dialog component gets it as a prop. */
export class OpenModal<Name extends ModalName = ModalName> implements ScreenOverlay {
  readonly id = ++lastId;
  phase: 'waiting' | 'shown' | 'leaving' | 'closed' = 'waiting';
  /** Overrides the behaviour that the dialog was registered with. */
  backBehavior?: BackBehavior = undefined;
  /** Keys of the routes that it belongs to. It is hidden while another screen is shown. */
  owners: readonly string[] = [];
  /** Whether it was opened by a logged-in user, and not by a guest. */
  readonly isOfAccount = UserStore.shared().isLogin;
  private readonly closeHandlers = new Set<() => void>();

  constructor(
    readonly name: Name,
    readonly params: ModalParams[Name],
  ) {
    makeAutoObservable<OpenModal<Name>, 'closeHandlers'>(
      this,
      { id: false, name: false, params: false, isOfAccount: false, closeHandlers: false },
      { autoBind: true },
    );
  }

  get isHidden(): boolean {
    return OpenScreens.shared().isBehind(this);
  }

  show(): void {
    if (this.phase === 'waiting') this.phase = 'shown';
  }

  setOwners(...owners: (string | undefined)[]): void {
    this.owners = owners.filter((key) => key !== undefined);
  }

  /** Closes a question about the screen; what the server or the account has to say goes on. */
  onScreenClosed(): void {
    const isQuestion = this.name === 'ConfirmModal';
    if (isQuestion && !(this.params as ConfirmModalOptions).outlivesScreen) void this.closeModal();
    else this.setOwners(OpenScreens.shared().currentKey);
  }

  /** Resolves after the exit animation. Wait for it before you navigate or open the next dialog. */
  closeModal(): Promise<void> {
    if (this.phase === 'waiting') this.end();
    if (this.phase === 'shown') {
      this.phase = 'leaving';
      setTimeout(this.end, MODAL_LEAVE_MS);
    }
    return when(() => this.phase === 'closed');
  }

  /** Calls the handler once after the exit animation, whatever closed the dialog. */
  addListener(_event: 'onClose', handler: () => void): { remove(): void } {
    this.closeHandlers.add(handler);
    return { remove: () => void this.closeHandlers.delete(handler) };
  }

  setModalOptions({ backBehavior }: { backBehavior: BackBehavior }): void {
    this.backBehavior = backBehavior;
  }

  private end(): void {
    this.phase = 'closed';
    for (const handler of [...this.closeHandlers]) handler();
  }
}
