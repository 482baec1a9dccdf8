import { makeAutoObservable } from 'mobx';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';

/** How many tasks of one kind the server is working on, for a badge. It lives as long as the app. */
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

  /** From a list that has just been loaded; a recount that is under way knows no better. */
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

  /** Counts a new task; gives what takes it back, once however often it is called. */
  begin(): () => void {
    const isSameAccount = this.account.current();
    let isCounted = true;
    this.add();
    return () => {
      if (isCounted && isSameAccount()) this.reduce();
      isCounted = false;
    };
  }

  /** Takes the server's count. Never rejects: a failure leaves the count as it is. */
  async recount(countOnServer: () => Promise<number>): Promise<void> {
    const isLatest = this.recounts.begin();
    const count = await countOnServer().catch(() => undefined);
    if (count !== undefined && isLatest()) this.set(count);
  }
}
