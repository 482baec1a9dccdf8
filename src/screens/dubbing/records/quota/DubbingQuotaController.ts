import { makeAutoObservable, observableRef } from 'mobx';
import { latest } from '@/services/latest';
import { onLifecycle } from '@/services/lifecycle';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { type DubbingQuotaInfo, fetchDubbingQuotaInfo } from '../api';

/** The user's remaining characters. The last value stays visible while it reloads. */
export class DubbingQuotaController {
  static readonly shared = single(() => new DubbingQuotaController());

  quotaInfo: DubbingQuotaInfo | undefined = undefined;
  isRefreshing = false;
  hasFailed = false;
  private readonly requests = latest();

  constructor() {
    makeAutoObservable<this, 'requests'>(
      this,
      { quotaInfo: observableRef, requests: false },
      { autoBind: true },
    );
    onLifecycle('accountChanged', () => {
      this.requests.drop();
      this.setQuotaInfo(undefined);
    });
  }

  async setup(): Promise<void> {
    await Promise.allSettled([this.fetchQuotaInfo(), UserStore.shared().getUserInfo()]);
  }

  async refresh(): Promise<void> {
    this.setRefreshing(true);
    await this.setup();
    this.setRefreshing(false);
  }

  private async fetchQuotaInfo(): Promise<void> {
    const isLatest = this.requests.begin();
    try {
      const info = await fetchDubbingQuotaInfo();
      if (isLatest()) this.setQuotaInfo(info ?? {});
    } catch (error) {
      if (isLatest()) this.fail(error);
    }
  }

  private setQuotaInfo(info: DubbingQuotaInfo | undefined): void {
    this.quotaInfo = info;
    this.hasFailed = false;
  }

  private fail(error: unknown): void {
    this.hasFailed = true;
    // Without any data, the page shows the error itself.
    if (this.quotaInfo) reportFailure(error);
  }

  private setRefreshing(isRefreshing: boolean): void {
    this.isRefreshing = isRefreshing;
  }
}
