import { makeAutoObservable } from 'mobx';
import { latest } from '@/services/latest';
import { reportFailure } from '@/services/request';

/** Allows one request at a time for all buttons of a screen. */
export class Submission {
  isBusy = false;
  private readonly visit = latest();

  constructor() {
    makeAutoObservable<this, 'visit'>(this, { visit: false }, { autoBind: true });
  }

  /** Shows errors itself. `isShown` returns whether the screen is still open. */
  async run(work: (isShown: () => boolean) => Promise<void>): Promise<void> {
    if (this.isBusy) return;
    this.setBusy(true);
    try {
      await work(this.visit.current());
    } catch (error) {
      reportFailure(error, '操作失败，请重试');
    } finally {
      this.setBusy(false);
    }
  }

  unload(): void {
    this.visit.drop();
  }

  private setBusy(isBusy: boolean): void {
    this.isBusy = isBusy;
  }
}
