/*
 * Loads the character quota and holds it as observable state for the quota screen. `setup` fetches
 * the quota together with the user info, and `refresh` wraps it in the flag that drives the
 * pull-down spinner.
 */
import { makeAutoObservable } from 'mobx';
import { onLifecycle } from '@/services/lifecycle';
import { RemoteValue } from '@/services/RemoteValue';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { type DubbingQuotaInfo, fetchDubbingQuotaInfo } from '../api';

/** The user's remaining characters. The last value stays visible while it reloads. */
export class DubbingQuotaController {
  static readonly shared = single(() => new DubbingQuotaController());

  isRefreshing = false;
  /**
   * A response without data becomes an empty object, for which the card shows 0 instead of dashes.
   */
  private readonly quota = new RemoteValue<DubbingQuotaInfo>({
    fetch: async () => (await fetchDubbingQuotaInfo()) ?? {},
  });

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    onLifecycle('accountChanged', this.quota.reset);
  }

  get quotaInfo(): DubbingQuotaInfo | undefined {
    return this.quota.value;
  }

  get hasFailed(): boolean {
    return this.quota.isMissing;
  }

  async setup(): Promise<void> {
    // A rejected request does not reject allSettled, so `refresh` still goes on to clear its flag.
    await Promise.allSettled([this.fetchQuotaInfo(), UserStore.shared().getUserInfo()]);
  }

  async refresh(): Promise<void> {
    this.setRefreshing(true);
    await this.setup();
    this.setRefreshing(false);
  }

  private async fetchQuotaInfo(): Promise<void> {
    try {
      await this.quota.refetch();
    } catch (error) {
      // Without any data, the page shows the error itself.
      if (this.quotaInfo) reportFailure(error);
    }
  }

  /**
   * This is an action of its own because code after an `await` no longer runs inside the action
   * that started it.
   */
  private setRefreshing(isRefreshing: boolean): void {
    this.isRefreshing = isRefreshing;
  }
}
