import { makeAutoObservable, when } from 'mobx';
import type { ModalName, ModalParams } from './modalParams';

/** "none": the back key and taps beside the dialog leave it open; "pop": they close it. */
export type BackBehavior = 'none' | 'pop';

export const MODAL_LEAVE_MS = 200;

let lastId = 0;

/** One opening of a named dialog, as the dialog itself gets it. */
export class OpenModal<Name extends ModalName = ModalName> {
  readonly id = ++lastId;
  phase: 'waiting' | 'shown' | 'leaving' | 'closed' = 'waiting';
  /** Unset, the one that its name is registered with holds. */
  backBehavior?: BackBehavior = undefined;
  private readonly closeHandlers = new Set<() => void>();

  constructor(
    readonly name: Name,
    readonly params: ModalParams[Name],
  ) {
    makeAutoObservable<OpenModal<Name>, 'closeHandlers'>(
      this,
      { id: false, name: false, params: false, closeHandlers: false },
      { autoBind: true },
    );
  }

  show(): void {
    if (this.phase === 'waiting') this.phase = 'shown';
  }

  /** Resolves when the dialog has left the screen: the moment for what follows. */
  closeModal(): Promise<void> {
    if (this.phase === 'waiting') this.end();
    if (this.phase === 'shown') {
      this.phase = 'leaving';
      setTimeout(this.end, MODAL_LEAVE_MS);
    }
    return when(() => this.phase === 'closed');
  }

  /** The handler runs once, after the dialog has left the screen, whatever closed it. */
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
