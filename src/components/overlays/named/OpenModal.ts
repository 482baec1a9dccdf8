import { makeAutoObservable, when } from 'mobx';
import type { ModalName, ModalParams } from './modalParams';

/**
 * Whether the back key and taps on the backdrop close the dialog ("pop") or do nothing ("none").
 */
export type BackBehavior = 'none' | 'pop';

export const MODAL_LEAVE_MS = 200;

let lastId = 0;

/** One open instance of a named dialog. The dialog component gets it as a prop. */
export class OpenModal<Name extends ModalName = ModalName> {
  readonly id = ++lastId;
  phase: 'waiting' | 'shown' | 'leaving' | 'closed' = 'waiting';
  /** Overrides the behaviour that the dialog was registered with. */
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
