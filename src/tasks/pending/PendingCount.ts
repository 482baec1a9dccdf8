import { makeAutoObservable } from 'mobx';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';

/** Number of running tasks of one kind, shown as a badge. Never unloaded. */
export class PendingCount {
  count = 0;
  private readonly recounts = latest();
  private readonly account = latest();

  constructor() {
    makeAutoObservable<this, 'recounts' | 'account'>(
      this,
      { recounts: false, account: false },
      { autoBind: true },
    );
    onLifecycle('accountChanged', () => {
      this.account.drop();
      this.set(0);
    });
  }

  /**
   * Sets the count from a list that was just loaded, and ignores a recount that is still running.
   */
  set(count: number): void {
    this.recounts.drop();
    this.count = Math.max(0, count);
  }

  add(): void {
    this.count++;
  }

  reduce(): void {
    this.count = Math.max(0, this.count - 1);
  }

  /**
   * Counts a new task. Returns a function that removes it again; further calls of that have no
   * effect.
   */
  begin(): () => void {
    const isSameAccount = this.account.current();
    let isCounted = true;
    this.add();
    return () => {
      if (isCounted && isSameAccount()) this.reduce();
      isCounted = false;
    };
  }

  /** Updates the count from the server. Never rejects; on failure the count stays. */
  async recount(countOnServer: () => Promise<number>): Promise<void> {
    const isLatest = this.recounts.begin();
    const count = await countOnServer().catch(() => undefined);
    if (count !== undefined && isLatest()) this.set(count);
  }
}
